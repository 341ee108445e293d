#pragma once
#include "engine/data/Type.h"
#include "game/legacy/save/ObjectStream.h"

#include <climits>
#include <functional>

namespace GVLEngine::Deprecated::SaveGame {

// ---- The ways in which a field is stored. `Set` leaves the field as it is when the stored value does not fit it.

struct Flag {
    static constexpr CellType type = CellType::Flag;
    bool& field;

    Cell Get() const { return field; }
    void Set(const Cell& cell) const { field = std::get<bool>(cell); }
};

struct Number {
    static constexpr CellType type = CellType::Number;
    int& field;
    std::ptrdiff_t least = 0, most = INT_MAX;

    Cell Get() const { return field; }
    void Set(const Cell& cell) const {
        if (const int number = std::get<int>(cell); number >= least && number <= most) field = number;
    }
};

// A name by which an entry is found; reading it sets nothing.
struct Key {
    static constexpr CellType type = CellType::Text;
    std::string name;

    Cell Get() const { return New<const std::string>(name); }
    void Set(const Cell&) const {}
};

// An enumeration's value, by its name.
template <class Enum>
struct Named {
    static constexpr CellType type = CellType::Text;
    Enum& field;
    const char* nameOfZero = nullptr;  // where the files have another than the game

    Cell Get() const {
        if (nameOfZero && field == Enum{}) return Key{nameOfZero}.Get();
        return Key{engine::EnumNames::NameOf(typeid(Enum), static_cast<std::int64_t>(field))}.Get();
    }
    void Set(const Cell& cell) const {
        const StoredText& name = std::get<StoredText>(cell);
        if (!name) return;
        if (nameOfZero && *name == nameOfZero) field = Enum{};
        else if (const auto* value = engine::EnumNames::Find(typeid(Enum), *name)) field = static_cast<Enum>(*value);
    }
};

// One member of a stored class, and the field of a `Row` that it stands for.
template <class Row>
struct Column {
    const char* name;
    CellType type;
    std::function<Cell(Row&)> get;
    std::function<void(Row&, const Cell&)> set;

    // `fieldOf(row)` answers with one of the four above.
    template <class FieldOf>
    Column(const char* name, FieldOf fieldOf)
        : name(name),
          type(std::invoke_result_t<FieldOf, Row&>::type),
          get([=](Row& row) { return fieldOf(row).Get(); }),
          set([=](Row& row, const Cell& cell) { fieldOf(row).Set(cell); }) {}
    Column(const char* name, bool Row::*flag) : Column(name, [=](Row& row) { return Flag{row.*flag}; }) {}
    Column(const char* name, int Row::*amount) : Column(name, [=](Row& row) { return Number{row.*amount}; }) {}
};

// The members of a stored class in their order: the one description for writing and reading.
template <class Row>
struct Columns : std::vector<Column<Row>> {
    using std::vector<Column<Row>>::vector;

    void AddValues(StoredObject& object, Row& row) const {
        for (const Column<Row>& column : *this)
            object.members.push_back({column.name, column.type, false, {column.get(row)}});
    }

    template <class Entry>
    void AddArrays(StoredObject& object, const std::vector<Entry>& rows) const {
        for (const Column<Row>& column : *this) {
            object.members.push_back({column.name, column.type, true});
            for (const Entry& row : rows) object.members.back().cells.push_back(column.get(*row));
        }
    }

    void Apply(const StoredObject& object, Row& row, std::size_t entry = 0) const {
        for (const Column<Row>& column : *this) column.set(row, object[column.name].at(entry));
    }

    // Entries beyond the list are left out.
    template <class Entry>
    void ApplyByPosition(const StoredObject& object, const std::vector<Entry>& rows) const {
        for (std::size_t i = 0; i < std::min(object.EntryCount(), rows.size()); ++i) Apply(object, *rows[i], i);
    }

    // `find(name)` answers with the row that an entry's "name" means; entries without one are left out.
    template <class Find>
    void ApplyByName(const StoredObject& object, Find find) const {
        for (std::size_t i = 0; i < object.EntryCount(); ++i) {
            const StoredText& name = std::get<StoredText>(object["name"][i]);
            if (const auto row = name ? find(*name) : nullptr) Apply(object, *row, i);
        }
    }
};

}  // namespace GVLEngine::Deprecated::SaveGame
