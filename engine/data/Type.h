#pragma once
#include "engine/core/Object.h"
#include "engine/data/Reading.h"
#include "engine/data/Value.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// How values of one C++ type are read, written and copied.
class FieldType {
public:
    virtual ~FieldType() = default;
    virtual void Read(void* field, const Value& value, Reading& reading) const = 0;
    virtual Value Write(const void* field, ReferenceSource* references) const = 0;
    // References to objects of a tree that is being copied lead to their copies.
    virtual void Copy(void* to, const void* from) const = 0;
    virtual bool IsEmptyReference(const void*) const { return false; }
    // For a reference to an object of one class: that class, when it is described.
    virtual const Type* ReferredType() const { return nullptr; }
    virtual const Type* StructType() const { return nullptr; }   // of a nested record
    virtual const FieldType* ElementType() const { return nullptr; }  // of a list
    virtual void SetReference(void*, Object&) const {}
};

struct Field {
    std::string name;
    const FieldType* type;
    std::ptrdiff_t offset;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

enum class ArgumentKind { None, Text, Number, Bool, ClipEvent };

struct Operation {
    std::string name;
    ArgumentKind argument;
    std::function<void(Object&, const Value&)> call;
};

// What an operation gets that takes the event of a clip itself.
struct ClipEvent {
    std::string text;
    float number = 0;
};

// The callbacks a component class really has, so that the others cost nothing.
enum class Callback : unsigned {
    Frame, FixedStep, LateFrame, Rendered, AreaEnter, AreaStay, AreaLeave, Seen, Unseen, BeforeDisable,
    PointerDown, PointerUp, PointerEnter, PointerLeave, Click, BeginDrag, Drag, EndDrag, Drop, Count
};

// The run-time table of a described class. Files, documents, templates, checks and tests all read it.
class Type {
public:
    std::string name;      // without namespaces
    std::string fullName;  // "GVLEngine::Data::HeroData"
    const Type* base = nullptr;
    std::vector<Field> fields;  // those of the base first
    std::vector<Operation> operations;
    unsigned callbacks = 0;
    int order = 0;  // see Component.h
    Object* (*make)() = nullptr;           // null for plain records and abstract classes
    void (*assign)(Object& to, const Object& from) = nullptr;  // null when the class can't be copied
    bool isComponent = false;
    bool (*isInstance)(const Object&) = nullptr;

    bool IsA(const Type& other) const {
        for (const Type* type = this; type; type = type->base)
            if (type == &other) return true;
        return false;
    }
    bool Has(Callback callback) const { return callbacks >> static_cast<unsigned>(callback) & 1; }
    const Field* FindField(std::string_view fieldName) const;
    // Looks in the bases too.
    const Operation* FindOperation(std::string_view operationName) const;

    Object* Make() const;  // with its type set

    // Reads what the map has; a missing field keeps its value.
    void Read(void* record, const Value& value, Reading& reading) const;
    Value Write(const void* record, ReferenceSource* references = nullptr) const;
    void Copy(void* to, const void* from) const;

    // By name, with as many of its last namespaces as tell it apart; null when there is none, or several.
    static const Type* Find(std::string_view typeName);
    static const std::vector<const Type*>& All();

    static Type& Add(std::unique_ptr<Type> type);
};

// The names of an enumeration's values, for files. Documents store the numbers.
class EnumNames {
public:
    static void Add(const std::type_info& type, std::vector<std::pair<std::string, std::int64_t>> names);
    static const std::int64_t* Find(const std::type_info& type, std::string_view name);
    static std::string NameOf(const std::type_info& type, std::int64_t value);  // empty when it has none
};

}  // namespace engine
