/*
 * Builds, at program start, the run-time tables by which content is read into objects, written
 * back and copied. The macros expand to static objects; those for classes call Description(),
 * whose first call runs MakeType, which lets DescribeFields fill a FieldList with a name, a field
 * type and an offset per member. FieldTypeOf picks the field type from the member's C++ type, and
 * types that hold others, such as lists and maps, ask it again for their entries. Later a caller
 * passes untyped pointers to Read, Write or Copy, and the field type casts them back.
 */
#pragma once
// For .cpp files only: the lists of fields and operations, and the templates that turn them into run-time tables.
// Brings SceneObject.h along.
//
//     FIELDS(TaskSaveableMetaData, ID, pieces, isCompleted, isClaimed)
//     DERIVED_FIELDS(BoxCollider, Collider, offset, size)      the base's fields come first
//     DESCRIBE(PvPPowerUpData) {                               for a class that differs, here by another name
//         list.Add<PvPPowerUpData>("volumen", &PvPPowerUpData::Volumen);
//     }
//     OPERATIONS(SoundSource, Play, Pause, Resume, Stop)       what buttons call
//     EVENTS(HeroBodyOnAnimationEvent, OnEvent)                what clips and pointer events call
//     ENUM(HeroType, RANGED, MEELE, MECHANIC, SUPPORT)
#include "engine/core/SceneObject.h"
#include "engine/core/Shared.h"
#include "engine/data/Described.h"
#include "engine/data/Type.h"

#include <array>
#include <cstring>
#include <limits>
#include <map>
#include <optional>
#include <typeinfo>

namespace engine {

// Declared ahead of its definition because the field types below ask it for the types of their
// entries. A class can bring its own specialisation, as Event does; it has to be declared before
// the first use for that class.
template <class M>
const FieldType& FieldTypeOf();

// ---- values of one kind -------------------------------------------------------------------------------------------

template <class M>
class PlainFieldType : public FieldType {
public:
    // Plain assignment is enough here, as such a value holds no reference that would have to be
    // led over to a copied tree.
    void Copy(void* to, const void* from) const override { *static_cast<M*>(to) = *static_cast<const M*>(from); }
};

// Numbers, texts, times and the small geometric types; their readers are in Type.cpp's neighbour, FieldTypes.cpp.
bool ReadPlain(bool& field, const Value& value);
// The field is taken by non-const reference, so the overload is chosen by the exact type of the
// member: no int can slip into the reader for double. A new plain type needs its own overload, or
// ValueFieldType doesn't compile for it.
bool ReadPlain(int& field, const Value& value);
bool ReadPlain(std::int64_t& field, const Value& value);
bool ReadPlain(float& field, const Value& value);
bool ReadPlain(double& field, const Value& value);
bool ReadPlain(std::string& field, const Value& value);
bool ReadPlain(DateTime& field, const Value& value);
bool ReadPlain(Vector2& field, const Value& value);
bool ReadPlain(Vector3& field, const Value& value);
bool ReadPlain(Colour& field, const Value& value);
bool ReadPlain(Rect& field, const Value& value);
// Takes whatever comes, null included, and so can't fail.
inline bool ReadPlain(Value& field, const Value& value) { return field = value, true; }
// Relies on M turning into a Value by itself. Types that don't are specialised below; those
// declarations must be seen before the first use, or a .cpp would instantiate this general form
// instead.
template <class M>
Value WritePlain(const M& field) {
    return field;
}
template <>
Value WritePlain(const Vector2& field);
template <>
Value WritePlain(const Vector3& field);
template <>
Value WritePlain(const Colour& field);
template <>
Value WritePlain(const Rect& field);
const char* ExpectedKind(const std::type_info& type);

template <class M>
class ValueFieldType final : public PlainFieldType<M> {
public:
    // A refused value is reported, not thrown here, so the caller can go on with the next field.
    // The type of the member alone decides what the message asks for.
    void Read(void* field, const Value& value, Reading& reading) const override {
        if (!ReadPlain(*static_cast<M*>(field), value))
            reading.Error(std::string("is ") + value.KindName() + ", but must be " + ExpectedKind(typeid(M)));
    }
    Value Write(const void* field, ReferenceSource*) const override {
        return WritePlain<M>(*static_cast<const M*>(field));
    }
};

// Files name the value; documents store its number. Only an `OpenEnum` takes one without a name.
std::optional<std::int64_t> ReadEnum(const std::type_info& type, const Value& value, Reading& reading);

template <class M>
class EnumFieldType final : public PlainFieldType<M> {
public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        // An empty result has already been reported by ReadEnum; the field then keeps its old
        // value.
        if (const auto number = ReadEnum(typeid(M), value, reading)) *static_cast<M*>(field) = static_cast<M>(*number);
    }
    Value Write(const void* field, ReferenceSource*) const override {
        return static_cast<std::int64_t>(*static_cast<const M*>(field));
    }
};

// For a described class held by value: the work is handed to its own description, which goes
// through its fields in turn.
template <class M>
class StructFieldType final : public FieldType {
public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        DescriptionOf<M>().Read(field, value, reading);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        return DescriptionOf<M>().Write(field, references);
    }
    void Copy(void* to, const void* from) const override {
        // Assignment comes first, to bring over members that aren't described. The description
        // then copies the described fields again, leading references to the copied tree. The other
        // way round, the assignment would put the original's references back. A class that can't
        // be assigned gets its described fields only.
        if constexpr (std::is_copy_assignable_v<M>) *static_cast<M*>(to) = *static_cast<const M*>(from);
        DescriptionOf<M>().Copy(to, from);
    }
    const Type* StructType() const override { return &DescriptionOf<M>(); }
};

// ---- references ----------------------------------------------------------------------------------------------------

// Reads the text and reports what can't be found.
Object* ReadReference(const Value& value, Reading& reading, bool (*fits)(Object&), const std::type_info& wanted);
Value WriteReference(Object* object, ReferenceSource* references);
Object* CopyOf(Object& object);  // itself, unless it belongs to a tree that is being copied

// T is what the reference points at. It need not derive from Object: the dynamic casts also cross
// from one base of an object to another, which is why Write casts back to Object in the same way.
template <class M>
class RefFieldType final : public FieldType {
    using T = std::remove_reference_t<decltype(*std::declval<M>())>;
    // dynamic_cast needs the complete class; a forward declaration would fail further down with a
    // message that is harder to read.
    static_assert(requires { sizeof(T); }, "include the header of the class that this field refers to");
    // Handed to ReadReference as a function pointer, so that the search can stay outside the
    // templates and still ask for a T.
    static bool Fits(Object& object) { return dynamic_cast<T*>(&object) != nullptr; }

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        // Null is either an empty reference or one already reported as missing; both clear the
        // field, so no old target stays behind after a failed read.
        Object* object = ReadReference(value, reading, &Fits, typeid(T));
        *static_cast<M*>(field) = object ? M(dynamic_cast<T*>(object)) : M();
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        T* object = static_cast<const M*>(field)->Get();
        return WriteReference(object ? dynamic_cast<Object*>(object) : nullptr, references);
    }
    void Copy(void* to, const void* from) const override {
        // An empty source clears the target. Otherwise CopyOf decides: a target inside the tree
        // being copied gives its counterpart, one outside is kept.
        T* object = static_cast<const M*>(from)->Get();
        *static_cast<M*>(to) = object ? M(dynamic_cast<T*>(CopyOf(*dynamic_cast<Object*>(object)))) : M();
    }
    bool IsEmptyReference(const void* field) const override { return !*static_cast<const M*>(field); }
    // The cast is checked, so an object that is no T gives a null pointer and not a wrong one.
    void SetReference(void* field, Object& object) const override {
        *static_cast<M*>(field) = M(dynamic_cast<T*>(&object));
    }
    const Type* ReferredType() const override {
        // Decided while compiling, since a T without a description has no DescriptionOf to call;
        // null tells the caller so.
        if constexpr (IsDescribed<T>) return &DescriptionOf<T>();
        else return nullptr;
    }
};

template <class M>
class SharedFieldType final : public FieldType {
    using T = typename M::element;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        M& entry = *static_cast<M*>(field);
        if (value.IsNull()) {
            entry = nullptr;
            return;
        }
        // An entry that is already there is read into, not replaced, so whoever else holds it sees
        // the new values. Only an empty one gets a new T.
        if (!entry) entry = New<T>();
        DescriptionOf<T>().Read(entry.Get(), value, reading);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        const M& entry = *static_cast<const M*>(field);
        return entry ? DescriptionOf<T>().Write(entry.Get(), references) : Value();
    }
    // Assigns the Shared itself and doesn't go through T's fields as StructFieldType does, so
    // references inside T aren't passed to CopyOf.
    void Copy(void* to, const void* from) const override { *static_cast<M*>(to) = *static_cast<const M*>(from); }
    const Type* StructType() const override { return &DescriptionOf<T>(); }
};

// ---- lists ---------------------------------------------------------------------------------------------------------

template <class M>
class ListFieldType final : public FieldType {
    using T = typename M::value_type;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        const Value::List* list = value.As<Value::List>();
        if (!list) return reading.Error(std::string("is ") + value.KindName() + ", but must be a list");
        // Reads into a list of its own and moves it in at the end, so a value that is no list
        // leaves the field as it was. A failed entry keeps its place with its default: in [1, "x",
        // 3] read as ints, the result is 1, 0, 3 and one error.
        M read(list->size());
        for (std::size_t i = 0; i < list->size(); ++i) {
            Reading::Step step(reading, static_cast<int>(i));
            // std::vector<bool> packs its flags into bits, so no entry has an address to read
            // into; a local flag takes the value first.
            if constexpr (std::is_same_v<T, bool>) {
                bool flag = false;
                FieldTypeOf<bool>().Read(&flag, (*list)[i], reading);
                read[i] = flag;
            } else {
                FieldTypeOf<T>().Read(&read[i], (*list)[i], reading);
            }
        }
        *static_cast<M*>(field) = std::move(read);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        Value::List list;
        for (const auto& entry : *static_cast<const M*>(field)) {
            // The same packing makes the entry a proxy here, and the cast turns it into a real
            // bool.
            if constexpr (std::is_same_v<T, bool>) list.push_back(Value(static_cast<bool>(entry)));
            else list.push_back(FieldTypeOf<T>().Write(&entry, references));
        }
        return list;
    }
    void Copy(void* to, const void* from) const override {
        M& target = *static_cast<M*>(to);
        const M& source = *static_cast<const M*>(from);
        // Gives the target its size and everything that needs no further care; the loop below
        // relies on both lists being equally long.
        target = source;
        // Goes over the entries again for the sake of references in them. Numbers hold none, and
        // flags have no address.
        if constexpr (!std::is_same_v<T, bool> && !std::is_arithmetic_v<T>)
            for (std::size_t i = 0; i < source.size(); ++i) FieldTypeOf<T>().Copy(&target[i], &source[i]);
    }
    const FieldType* ElementType() const override { return &FieldTypeOf<T>(); }
};

template <class T, std::size_t count>
class ArrayFieldType final : public FieldType {
    using M = std::array<T, count>;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        const Value::List* list = value.As<Value::List>();
        // A list that is too long is refused whole, before any entry is touched.
        if (!list || list->size() > count)
            return reading.Error("must be a list of at most " + std::to_string(count) + " entries");
        for (std::size_t i = 0; i < list->size(); ++i) {
            Reading::Step step(reading, static_cast<int>(i));
            // Reads straight into the field, unlike ListFieldType. Entries beyond the end of the
            // list keep their values: with a count of 4, a list of two sets entries 0 and 1 and
            // leaves 2 and 3.
            FieldTypeOf<T>().Read(&(*static_cast<M*>(field))[i], (*list)[i], reading);
        }
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        Value::List list;
        // Writes all entries, so what was read from a shorter list comes out at full length.
        for (const T& entry : *static_cast<const M*>(field)) list.push_back(FieldTypeOf<T>().Write(&entry, references));
        return list;
    }
    void Copy(void* to, const void* from) const override {
        for (std::size_t i = 0; i < count; ++i)
            FieldTypeOf<T>().Copy(&(*static_cast<M*>(to))[i], &(*static_cast<const M*>(from))[i]);
    }
    const FieldType* ElementType() const override { return &FieldTypeOf<T>(); }
};

template <class T>
class RefListFieldType final : public FieldType {
    using M = RefList<T>;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        std::vector<Ref<T>> references;
        // Borrows the reader for a vector of references, with its checks and messages. A value
        // that is no list leaves this vector empty, and the RefList is then emptied as well.
        FieldTypeOf<std::vector<Ref<T>>>().Read(&references, value, reading);
        M& list = *static_cast<M*>(field);
        list.Clear();
        for (const Ref<T>& reference : references) list.Add(reference);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        Value::List list;
        // The entry is a copy with an address of its own, as the field type of Ref<T> wants a
        // pointer to a Ref<T>.
        for (const Ref<T> entry : *static_cast<const M*>(field))
            list.push_back(FieldTypeOf<Ref<T>>().Write(&entry, references));
        return list;
    }
    void Copy(void* to, const void* from) const override {
        M& list = *static_cast<M*>(to);
        // Emptied before the source is read, so the two must be different lists.
        list.Clear();
        for (const Ref<T> entry : *static_cast<const M*>(from)) {
            Ref<T> copy;
            FieldTypeOf<Ref<T>>().Copy(&copy, &entry);
            list.Add(copy);
        }
    }
    const FieldType* ElementType() const override { return &FieldTypeOf<Ref<T>>(); }
};

// "No value" and "an empty one" differ: null stands for the first.
template <class T>
class OptionalFieldType final : public FieldType {
    using M = std::optional<T>;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        M& target = *static_cast<M*>(field);
        if (value.IsNull()) return target.reset();
        // Starts from a default T. If the read fails, the error is reported and the optional still
        // holds this value; only null makes it empty.
        T read{};
        FieldTypeOf<T>().Read(&read, value, reading);
        target = std::move(read);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        const M& source = *static_cast<const M*>(field);
        return source ? FieldTypeOf<T>().Write(&*source, references) : Value();
    }
    void Copy(void* to, const void* from) const override {
        M& target = *static_cast<M*>(to);
        target = *static_cast<const M*>(from);
        // The assignment has made both full or both empty. The two stars go from the pointer to
        // the optional and from there to its value.
        if (target) FieldTypeOf<T>().Copy(&*target, &**static_cast<const M*>(from));
    }
    // Answers for T, so a caller that looks for a struct or for entries sees through the optional.
    const Type* StructType() const override { return FieldTypeOf<T>().StructType(); }
    const FieldType* ElementType() const override { return FieldTypeOf<T>().ElementType(); }
};

template <class T>
class MapFieldType final : public FieldType {
    using M = std::map<std::string, T>;

public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        const Value::Map* map = value.As<Value::Map>();
        // Null is no map either and is reported; an empty map has to be written as one.
        if (!map) return reading.Error(std::string("is ") + value.KindName() + ", but must be a map");
        M read;
        for (const auto& [key, entry] : *map) {
            Reading::Step step(reading, key);
            // The key is made before its value is read, so an entry that fails remains in the map
            // with a default value.
            FieldTypeOf<T>().Read(&read[key], entry, reading);
        }
        *static_cast<M*>(field) = std::move(read);
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        Value::Map map;
        for (const auto& [key, entry] : *static_cast<const M*>(field))
            map[key] = FieldTypeOf<T>().Write(&entry, references);
        return map;
    }
    void Copy(void* to, const void* from) const override {
        M& target = *static_cast<M*>(to);
        target = *static_cast<const M*>(from);
        // The assignment has already made all keys, so target[key] finds an entry and never adds
        // one. This pass is for references inside the values.
        for (const auto& [key, entry] : *static_cast<const M*>(from)) FieldTypeOf<T>().Copy(&target[key], &entry);
    }
};

// ---- which kind a field is -----------------------------------------------------------------------------------------

template <class M>
struct FieldTypeFor {
    using type = std::conditional_t<std::is_enum_v<M>, EnumFieldType<M>,
                                    std::conditional_t<IsDescribed<M>, StructFieldType<M>, ValueFieldType<M>>>;
};
// These specialisations win over the general choice above, which tries enum, then described class,
// then plain value. They nest: for std::vector<Ref<T>>, ListFieldType asks FieldTypeOf again and
// gets RefFieldType for its entries.
template <class T>
struct FieldTypeFor<Ref<T>> {
    using type = RefFieldType<Ref<T>>;
};
template <class T>
struct FieldTypeFor<Shared<T>> {
    using type = SharedFieldType<Shared<T>>;
};
template <class T>
struct FieldTypeFor<std::vector<T>> {
    using type = ListFieldType<std::vector<T>>;
};
template <class T, std::size_t count>
struct FieldTypeFor<std::array<T, count>> {
    using type = ArrayFieldType<T, count>;
};
template <class T>
struct FieldTypeFor<RefList<T>> {
    using type = RefListFieldType<T>;
};
template <class T>
struct FieldTypeFor<std::optional<T>> {
    using type = OptionalFieldType<T>;
};
// Only text keys, as the keys of a Value::Map are used as names. A map with another key type falls
// to the general choice and finds no reader here.
template <class T>
struct FieldTypeFor<std::map<std::string, T>> {
    using type = MapFieldType<T>;
};

template <class M>
const FieldType& FieldTypeOf() {
    // One object for each M, made on first use, so static initialisers can ask in any order and a
    // Field can keep its address. Making it doesn't ask for the description of M, so a struct may
    // hold a list of its own type without entering its own Description() again.
    static const typename FieldTypeFor<M>::type type;
    return type;
}

// ---- the lists -----------------------------------------------------------------------------------------------------

class FieldList {
public:
    // Keeps only a reference: the vector has to outlive the list.
    explicit FieldList(std::vector<Field>& fields) : fields(fields) {}

    // T is the class being described and B the one that declares the member. They differ when T
    // lists a member it inherits, as the type of &T::member then names the base.
    template <class T, class M, class B>
    void Add(const char* name, M B::*member) {
        fields.push_back({name, &FieldTypeOf<M>(), OffsetOf<T>(member)});
    }
    template <class Base>
    void AddBase() {
        // The entries are taken over with their offsets unchanged, so Base has to lie at the very
        // start of the derived class. If Base hasn't been described yet, this call does it.
        for (const Field& field : DescriptionOf<Base>().fields) fields.push_back(field);
    }

private:
    // Gives the distance in bytes from the start of a T to the member. With B at 16 within T and
    // the member at 8 within B, the result is 24. A member of a virtual base doesn't compile, as
    // its place isn't fixed.
    template <class T, class M, class B>
    static std::ptrdiff_t OffsetOf(M B::*member) {
        M T::*own = member;  // adds the place of the base in T
        // The next step takes the member pointer for a plain offset, as the Itanium C++ ABI stores
        // it. Where it has another size, this stops the build.
        static_assert(sizeof own == sizeof(std::ptrdiff_t));
        std::ptrdiff_t offset;
        // Copies the bytes because no cast leads from a member pointer to a number.
        std::memcpy(&offset, &own, sizeof offset);
        return offset;
    }
    std::vector<Field>& fields;
};

std::string ReadableName(const std::type_info& type);

// Collects the callbacks a component class overrides as one bit each: a Callback with the value 3
// sets 1u << 3, which is 8. The values must therefore stay below the number of bits in an
// unsigned.
template <class T>
unsigned CallbacksOf() {
    unsigned callbacks = 0;
    const auto has = [&](Callback callback, bool overridden) {
        if (overridden) callbacks |= 1u << static_cast<unsigned>(callback);
    };
    // The type of &T::OnFrame names the class that declares it.
    using Plain = void (Component::*)();
    // An override in a class between Component and T counts too, since the type then names that
    // class. The method has to be accessible and not overloaded, or taking its address here
    // doesn't compile.
    has(Callback::Frame, !std::is_same_v<decltype(&T::OnFrame), Plain>);
    has(Callback::FixedStep, !std::is_same_v<decltype(&T::OnFixedStep), Plain>);
    has(Callback::LateFrame, !std::is_same_v<decltype(&T::OnLateFrame), Plain>);
    has(Callback::Rendered, !std::is_same_v<decltype(&T::OnRendered), Plain>);
    has(Callback::Seen, !std::is_same_v<decltype(&T::OnSeen), Plain>);
    has(Callback::Unseen, !std::is_same_v<decltype(&T::OnUnseen), Plain>);
    has(Callback::BeforeDisable, !std::is_same_v<decltype(&T::BeforeDisable), Plain>);
    using Area = void (Component::*)(Collider&);
    // The type compared with must have the same parameters as the declaration in Component; with
    // Plain here, every component would seem to override these.
    has(Callback::AreaEnter, !std::is_same_v<decltype(&T::OnAreaEnter), Area>);
    has(Callback::AreaStay, !std::is_same_v<decltype(&T::OnAreaStay), Area>);
    has(Callback::AreaLeave, !std::is_same_v<decltype(&T::OnAreaLeave), Area>);
    using Pointer = void (Component::*)(PointerEvent&);
    has(Callback::PointerDown, !std::is_same_v<decltype(&T::OnPointerDown), Pointer>);
    has(Callback::PointerUp, !std::is_same_v<decltype(&T::OnPointerUp), Pointer>);
    has(Callback::PointerEnter, !std::is_same_v<decltype(&T::OnPointerEnter), Pointer>);
    has(Callback::PointerLeave, !std::is_same_v<decltype(&T::OnPointerLeave), Pointer>);
    has(Callback::Click, !std::is_same_v<decltype(&T::OnClick), Pointer>);
    has(Callback::BeginDrag, !std::is_same_v<decltype(&T::OnBeginDrag), Pointer>);
    has(Callback::Drag, !std::is_same_v<decltype(&T::OnDrag), Pointer>);
    has(Callback::EndDrag, !std::is_same_v<decltype(&T::OnEndDrag), Pointer>);
    has(Callback::Drop, !std::is_same_v<decltype(&T::OnDrop), Pointer>);
    return callbacks;
}

// Runs once for each class, from the static in its Description(). The base arrives already built,
// because it is an argument.
template <class T>
Type& MakeType(const Type* base) {
    auto type = std::make_unique<Type>();
    type->fullName = ReadableName(typeid(T));
    // "engine::Event" gives "Event". Without a colon rfind returns npos, and npos + 1 wraps to 0,
    // so the whole name is kept.
    type->name = type->fullName.substr(type->fullName.rfind(':') + 1);
    type->base = base;
    // A described struct that is no Object gets its names and fields only; the function members
    // below are left unset.
    if constexpr (std::is_base_of_v<Object, T>) {
        type->isInstance = [](const Object& object) { return dynamic_cast<const T*>(&object) != nullptr; };
        // Left unset for an abstract class or one that needs arguments, so a caller has to test it
        // before making an object.
        if constexpr (std::is_default_constructible_v<T>) type->make = []() -> Object* { return new T; };
        // Both objects must really be a T, as these casts aren't checked. Components are left out.
        if constexpr (std::is_copy_assignable_v<T> && !std::is_base_of_v<Component, T>)
            type->assign = [](Object& to, const Object& from) { static_cast<T&>(to) = static_cast<const T&>(from); };
        if constexpr (std::is_base_of_v<Component, T>) {
            type->isComponent = true;
            type->callbacks = CallbacksOf<T>();
            type->order = T::order;
        }
    }
    // Writes directly into the new type's fields, which are complete before Type::Add takes the
    // type over.
    FieldList list(type->fields);
    T::DescribeFields(list);
    return Type::Add(std::move(type));
}

// ---- operations ----------------------------------------------------------------------------------------------------

template <class A>
A ArgumentAs(const Value& value) {
    using Plain = std::remove_cvref_t<A>;
    // References and const are stripped first, so const std::string& counts as a text. Whatever is
    // no text, bool or ClipEvent goes through a number, enums included; 2.7 arrives in an int as
    // 2.
    if constexpr (std::is_same_v<Plain, std::string>) return value.Text();
    else if constexpr (std::is_same_v<Plain, bool>) return value.Bool();
    else if constexpr (std::is_same_v<Plain, ClipEvent>)
        return {value["text"].Text(), static_cast<float>(value["number"].Number())};
    else return static_cast<Plain>(value.Number());
}

// Must sort types exactly as ArgumentAs does: the kind is what an authored argument is checked
// against, and ArgumentAs is what converts it.
template <class A>
constexpr ArgumentKind KindOfArgument() {
    using Plain = std::remove_cvref_t<A>;
    if constexpr (std::is_same_v<Plain, std::string>) return ArgumentKind::Text;
    else if constexpr (std::is_same_v<Plain, bool>) return ArgumentKind::Bool;
    else if constexpr (std::is_same_v<Plain, ClipEvent>) return ArgumentKind::ClipEvent;
    else return ArgumentKind::Number;
}

// The two overloads tell methods without and with an argument apart. Both take non-const methods
// only; a const one matches neither.
template <class T, class B, class Result>
Operation MakeOperation(const char* name, Result (B::*function)()) {
    // The cast is unchecked, so the object must be a T. Raise keeps to this by calling the
    // operation on the very component whose type supplied it. A result is dropped.
    return {name, ArgumentKind::None,
            [function](Object& object, const Value&) { (void)(static_cast<T&>(object).*function)(); }};
}
// The argument is converted to a temporary that lasts until the method returns. A method may take
// it by value or by const reference, but must not keep the reference.
template <class T, class B, class Result, class A>
Operation MakeOperation(const char* name, Result (B::*function)(A)) {
    return {name, KindOfArgument<A>(), [function](Object& object, const Value& value) {
                (void)(static_cast<T&>(object).*function)(ArgumentAs<std::remove_cvref_t<A>>(value));
            }};
}

struct OperationsAdded {
    OperationsAdded(const Type& type, std::vector<Operation> operations);
};
// Does nothing itself: evaluating its argument calls Description(), which registers the class at
// program start even if no other code asks for it.
struct TypeAdded {
    explicit TypeAdded(const Type&) {}
};
struct EnumAdded {
    // The names are filed under the typeid by which ReadEnum later looks them up.
    EnumAdded(const std::type_info& type, std::vector<std::pair<std::string, std::int64_t>> names) {
        EnumNames::Add(type, std::move(names));
    }
};

}  // namespace engine

// ---- macros --------------------------------------------------------------------------------------------------------

#define ENGINE_PARENS ()
// The preprocessor doesn't expand a macro within itself, so each further item of a list needs
// another scan. Four calls on each of three levels give at least 4 * 4 * 4 = 64 of them; a much
// longer list would need another level.
#define ENGINE_EXPAND(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) __VA_ARGS__
// An empty list expands to nothing, so FIELDS with a class alone is valid.
#define ENGINE_EACH(macro, with, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_EACH_STEP(macro, with, __VA_ARGS__)))
// Handles one item and leaves the rest for the next scan: ENGINE_EACH(M, C, a, b) becomes M(C, a)
// M(C, b). ENGINE_PARENS in place of () delays the call of ENGINE_EACH_AGAIN; called at once, the
// inner step would be blocked for good.
#define ENGINE_EACH_STEP(macro, with, first, ...) \
    macro(with, first) __VA_OPT__(ENGINE_EACH_AGAIN ENGINE_PARENS(macro, with, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH_STEP

// Two levels, because ## pastes its operands unexpanded. The outer one first turns __COUNTER__
// into, say, 7 and gives typeAdded7; pasted directly, all objects would be called
// typeAdded__COUNTER__.
#define ENGINE_JOIN1(a, b) a##b
#define ENGINE_JOIN(a, b) ENGINE_JOIN1(a, b)
// The name in content is the C++ name, so renaming the member changes what content has to say. It
// expands inside DescribeFields, a member of the class, so private fields can be listed.
#define ENGINE_ADD_FIELD(Class, field) list.Add<Class>(#field, &Class::field);
#define ENGINE_ADD_OPERATION(Class, method) engine::MakeOperation<Class>(#method, &Class::method),
#define ENGINE_ADD_NAME(Enum, value) {#value, static_cast<std::int64_t>(Enum::value)},

// Defines functions that aren't inline, so it belongs in a single .cpp for each class. The local
// static lets another file's initialiser ask for the type before this file's own have run; the
// object at the end covers the case that nobody asks.
#define ENGINE_DESCRIPTION(Class, base)                                                          \
    const engine::Type& Class::Description() {                                                   \
        static const engine::Type& type = engine::MakeType<Class>(base);                         \
        return type;                                                                             \
    }                                                                                            \
    static const engine::TypeAdded ENGINE_JOIN(typeAdded, __COUNTER__)(Class::Description());

// Ends in an open function head: the braces that follow the macro are the body, with `list` as its
// parameter.
#define DESCRIBE(Class)               \
    ENGINE_DESCRIPTION(Class, nullptr) \
    void Class::DescribeFields([[maybe_unused]] engine::FieldList& list)

// Records the base but adds none of its fields. A body written by hand has to call
// list.AddBase<Base>() itself, before its own fields if the base's are to come first.
#define DERIVED_DESCRIBE(Class, Base)                              \
    ENGINE_DESCRIPTION(Class, &engine::DescriptionOf<Base>())      \
    void Class::DescribeFields([[maybe_unused]] engine::FieldList& list)

#define FIELDS(Class, ...) \
    DESCRIBE(Class) { ENGINE_EACH(ENGINE_ADD_FIELD, Class, __VA_ARGS__) }

#define DERIVED_FIELDS(Class, Base, ...) \
    DERIVED_DESCRIBE(Class, Base) { list.AddBase<Base>(); ENGINE_EACH(ENGINE_ADD_FIELD, Class, __VA_ARGS__) }

// Calling Description() builds the type if need be, so this may stand before or after the list of
// fields. The methods must be accessible from outside the class, as their addresses are taken at
// namespace scope.
#define OPERATIONS(Class, ...)                                                      \
    static const engine::OperationsAdded ENGINE_JOIN(operationsAdded, __COUNTER__)( \
        Class::Description(), {ENGINE_EACH(ENGINE_ADD_OPERATION, Class, __VA_ARGS__)});

#define EVENTS OPERATIONS  // the other name only tells the reader who calls them

// Works for enums with and without `class`, as the values are written Enum::value and cast. The
// names in content are the C++ names.
#define ENUM(Enum, ...)                                            \
    static const engine::EnumAdded ENGINE_JOIN(enumAdded, __COUNTER__)( \
        typeid(Enum), {ENGINE_EACH(ENGINE_ADD_NAME, Enum, __VA_ARGS__)});
