/*
 * Turns a StoredObject into a stream of tagged binary records and back. Writer puts out a header,
 * a library, the class description and the member values; arrays appear there as references, and
 * their bodies follow in the same order. Reader walks the same path with the expected object as
 * its pattern and throws DamagedFile at the first difference. The two must change together, since
 * each read in Reader answers to a write in Writer. Both use up their state in one pass, so Encode
 * and Decode make a new one for each call.
 */
#include "game/legacy/save/ObjectStream.h"

#include <map>

namespace GVLEngine::Deprecated::SaveGame {

namespace {

// The byte that a record begins with.
enum class Tag : std::uint8_t {
    Header = 0x00, Class = 0x05, Text = 0x06, Reference = 0x09, Null = 0x0A, End = 0x0B, Library = 0x0C,
    FewNulls = 0x0D, ManyNulls = 0x0E, PrimitiveArray = 0x0F, TextArray = 0x11,
};

// Fixed ids for the object and its library. Writer counts on from the higher one, so the first
// array or text gets id 3.
constexpr int rootId = 1, libraryId = 2;
constexpr int header[] = {rootId, -1, 1, 0};  // no header object; format 1.0
constexpr std::string_view libraryName = "gvl";

std::string FullName(const StoredObject& object) { return "GVLEngine.Deprecated.SaveGame." + object.className; }
bool IsText(const StoredMember& member) { return member.type == CellType::Text; }
Tag ArrayTag(const StoredMember& member) { return IsText(member) ? Tag::TextArray : Tag::PrimitiveArray; }
// Says whether a primitive is a flag or a number. Texts have no such byte, so callers ask IsText
// first.
std::uint8_t ElementType(const StoredMember& member) { return member.type == CellType::Flag ? 0x01 : 0x08; }

std::uint8_t MemberType(const StoredMember& member) {
    if (member.isArray) return IsText(member) ? 0x06 : 0x07;
    return IsText(member) ? 0x01 : 0x00;
}

class Writer {
public:
    std::string Stream(const StoredObject& object) {
        Begin(Tag::Header);
        for (const int number : header) Number(number);
        Begin(Tag::Library);
        Number(libraryId);
        Text(libraryName);
        Class(object);
        std::vector<std::pair<int, const StoredMember*>> arrays;
        for (const StoredMember& member : object.members) {
            if (!member.isArray) {
                Value(member.cells.front());
                continue;
            }
            Begin(Tag::Reference);
            // The id is given out here and written again at the head of the array's body. With two
            // text arrays of one entry each and no single texts, the arrays get 3 and 4 and their
            // texts 5 and 6.
            Number(++lastId);
            arrays.emplace_back(lastId, &member);
        }
        for (const auto& [id, member] : arrays) Array(id, *member);
        Begin(Tag::End);
        return std::move(bytes);
    }

private:
    void Class(const StoredObject& object) {
        Begin(Tag::Class);
        Number(rootId);
        Text(FullName(object));
        Number(static_cast<int>(object.members.size()));
        // Names, member types and element types form three separate runs, so the loops can't be
        // merged into one.
        for (const StoredMember& member : object.members) Text(member.name);
        for (const StoredMember& member : object.members) Byte(MemberType(member));
        for (const StoredMember& member : object.members)
            if (!IsText(member)) Byte(ElementType(member));
        Number(libraryId);
    }

    void Array(int id, const StoredMember& member) {
        Begin(ArrayTag(member));
        Number(id);
        Number(static_cast<int>(member.cells.size()));
        if (!IsText(member)) Byte(ElementType(member));
        for (const Cell& cell : member.cells) Value(cell);
    }

    void Value(const Cell& cell) {
        if (const bool* flag = std::get_if<bool>(&cell)) return Byte(*flag);
        if (const int* number = std::get_if<int>(&cell)) return Number(*number);
        const StoredText& text = std::get<StoredText>(cell);
        // Each null gets a record of its own. Reader also accepts runs of nulls, and references to
        // earlier texts, neither of which is written here.
        if (!text) return Begin(Tag::Null);
        Begin(Tag::Text);
        Number(++lastId);
        Text(*text);
    }

    void Text(std::string_view text) {
        std::size_t length = text.size();
        // Writes the length seven bits at a time, lowest first, with the top bit set while more
        // follow. A length of 300 becomes 0xAC 0x02.
        for (; length >= 0x80; length >>= 7) Byte(static_cast<std::uint8_t>(length | 0x80));
        Byte(static_cast<std::uint8_t>(length));
        bytes += text;
    }

    void Number(int number) {
        // Lowest byte first: 258 becomes 02 01 00 00.
        for (int shift = 0; shift < 32; shift += 8) Byte(static_cast<std::uint8_t>(number >> shift));
    }
    void Begin(Tag tag) { Byte(static_cast<std::uint8_t>(tag)); }
    void Byte(std::uint8_t byte) { bytes += static_cast<char>(byte); }

    std::string bytes;
    int lastId = libraryId;
};

class Reader {
public:
    // Keeps only a view, so the bytes must outlive the reader. Texts are copied out of it and may
    // live longer.
    explicit Reader(std::string_view bytes) : rest(bytes) {}

    StoredObject Stream(StoredObject object) {
        Require(rest.size() <= largestFile, "it is too large");
        Require(NextTag() == Tag::Header, "it has no header");
        for (const int number : header) Require(Number() == number, "its header is wrong");
        Require(NextTag() == Tag::Library, "it names no library");
        const int library = Number();
        Text();  // its name, which changed with the game's versions
        Class(object, library);
        std::vector<std::pair<int, StoredMember*>> arrays;
        for (StoredMember& member : object.members) {
            // The pattern arrives with the record's present values, which must go before the
            // stored ones are added.
            member.cells.clear();
            if (!member.isArray) {
                Cells(member, 1);
                continue;
            }
            Require(NextTag() == Tag::Reference, "an array is missing");
            arrays.emplace_back(Number(), &member);
        }
        for (const auto& [id, member] : arrays) {
            Array(id, *member);
            // Code that walks the entries uses one count for all arrays, so a shorter one would be
            // read beyond its end.
            Require(member->cells.size() == object.EntryCount(), "its arrays differ in length");
        }
        Require(NextTag() == Tag::End && rest.empty(), "it does not end after its object");
        return object;
    }

private:
    // Many of the conditions passed in also consume bytes, so dropping or moving a check shifts
    // everything read after it.
    static void Require(bool isRight, const char* otherwise) {
        if (!isRight) throw DamagedFile(otherwise);
    }

    void Class(const StoredObject& object, int library) {
        Require(NextTag() == Tag::Class && Number() == rootId, "it has no object");
        Require(Text() == FullName(object), "it holds another class");
        const char* otherMembers = "its class has other members";
        Require(Number() == std::ssize(object.members), otherMembers);
        for (const StoredMember& member : object.members) Require(Text() == member.name, otherMembers);
        for (const StoredMember& member : object.members) Require(Byte() == MemberType(member), otherMembers);
        for (const StoredMember& member : object.members)
            Require(IsText(member) || Byte() == ElementType(member), otherMembers);
        Require(Number() == library, "its class is of another library");
    }

    void Array(int id, StoredMember& member) {
        Require(NextTag() == ArrayTag(member) && Number() == id, "an array is missing");
        const int length = Number();
        // Checked before any cell is read, so a wrong length can't make the list grow without
        // bound.
        Require(length >= 0 && length <= longestArray, "an array is too long");
        Require(IsText(member) || Byte() == ElementType(member), "an array holds another type");
        Cells(member, length);
    }

    void Cells(StoredMember& member, int count) {
        std::vector<Cell>& cells = member.cells;
        // Counts cells and not records, because one record may stand for several nulls.
        while (std::ssize(cells) < count) {
            if (member.type == CellType::Flag) cells.emplace_back(Flag());
            else if (member.type == CellType::Number) cells.emplace_back(Number());
            else TextRecord(cells, count - static_cast<int>(cells.size()));
        }
    }

    void TextRecord(std::vector<Cell>& cells, int room) {
        const Tag tag = NextTag();
        if (tag == Tag::Text) {
            const int id = Number();
            // Remembers the text by its id, so that a later reference shares this string instead
            // of copying it.
            const auto [text, isNew] = texts.emplace(id, New<const std::string>(Text()));
            Require(isNew, "two texts have the same id");
            cells.emplace_back(text->second);
        } else if (tag == Tag::Reference) {
            // Finds only texts that came earlier in the stream; a reference to a later one counts
            // as damage.
            const auto text = texts.find(Number());
            Require(text != texts.end(), "a text is missing");
            cells.emplace_back(text->second);
        } else {
            const int count = NullCount(tag);
            // With 2 of 5 cells filled, a run of 3 nulls fits and one of 4 is refused. A negative
            // count would shrink the list.
            Require(count > 0 && count <= room, "its nulls don't fit their array");
            cells.resize(cells.size() + count, StoredText());
        }
    }

    int NullCount(Tag tag) {
        if (tag == Tag::FewNulls) return Byte();
        if (tag == Tag::ManyNulls) return Number();
        Require(tag == Tag::Null, "a text is missing");
        return 1;
    }

    std::string_view Text() {
        std::size_t length = 0;
        for (int shift = 0;; shift += 7) {
            // Allows five groups of seven bits, with shifts from 0 to 28. The bytes 0xAC 0x02 give
            // 44 + 256 = 300.
            Require(shift <= 28, "a text is too long");
            const std::size_t group = Byte();
            length |= (group & 0x7f) << shift;
            if (group < 0x80) return Take(length);
        }
    }

    int Number() {
        std::uint32_t number = 0;
        // Collected unsigned, so that the highest byte can be shifted in without overflow; four
        // bytes of 0xFF come out as -1.
        for (int shift = 0; shift < 32; shift += 8) number |= std::uint32_t{Byte()} << shift;
        return static_cast<int>(number);
    }

    bool Flag() {
        const std::uint8_t byte = Byte();
        Require(byte <= 1, "a flag is neither set nor clear");
        return byte == 1;
    }

    Tag NextTag() { return static_cast<Tag>(Byte()); }
    std::uint8_t Byte() { return static_cast<std::uint8_t>(Take(1).front()); }

    std::string_view Take(std::size_t count) {
        // All reading passes through here, so this one check keeps every read within the bytes
        // that are left.
        Require(count <= rest.size(), "it ends too early");
        const std::string_view taken = rest.substr(0, count);
        rest.remove_prefix(count);
        return taken;
    }

    std::string_view rest;
    std::map<int, StoredText> texts;  // by id
};

}  // namespace

const std::vector<Cell>& StoredObject::operator[](std::string_view memberName) const {
    const auto found = std::ranges::find(members, memberName, &StoredMember::name);
    // A wrong name is a mistake in the calling code and not in the file, so it is no DamagedFile
    // and passes the handler in GameSaveManager.
    if (found == members.end()) throw std::logic_error(className + " has no member " + std::string(memberName));
    return found->cells;
}

std::size_t StoredObject::EntryCount() const {
    // The first array speaks for all of them. An object with single members only has no entries.
    const auto array = std::ranges::find(members, true, &StoredMember::isArray);
    return array == members.end() ? 0 : array->cells.size();
}

std::string Encode(const StoredObject& object) { return Writer().Stream(object); }

StoredObject Decode(std::string_view bytes, const StoredObject& expected) { return Reader(bytes).Stream(expected); }

}  // namespace GVLEngine::Deprecated::SaveGame
