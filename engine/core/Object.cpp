/*
 * Gives each object a life mark that lies outside its own memory, so that the mark can still be
 * read when the object is gone.
 */
#include "engine/core/Object.h"

#include "engine/core/ObjectMemory.h"
#include "engine/data/Fields.h"

#include <memory>

namespace engine {

std::uint64_t Object::destroyedCount = 0;

namespace {

// Marks are handed out in chunks of 65,536 and never reused or freed, so a pointer to one stays
// valid and can't come to mean a newer object. `used` starts at `chunk`, which makes the first
// call allocate.
Life* NewLife() {
    constexpr std::size_t chunk = 1 << 16;
    static std::vector<std::unique_ptr<Life[]>>& chunks = *new std::vector<std::unique_ptr<Life[]>>;
    static std::size_t used = chunk;
    if (used == chunk) {
        chunks.push_back(std::make_unique<Life[]>(chunk));
        used = 0;
    }
    return &chunks.back()[used++];
}

}  // namespace

void* Object::operator new(std::size_t size) { return ObjectMemory::Take(size); }
void Object::operator delete(void* memory, std::size_t) { ObjectMemory::GiveBack(memory); }

Object::Object() : life(NewLife()) { *life = Life::Alive; }
// Only the type is taken over; holds and the link to a counterpart start afresh.
Object::Object(const Object& other) : life(NewLife()), type(other.type) { *life = Life::Alive; }
Object::~Object() { SetLife(Life::Gone); }

void Object::SetLife(Life state) {
    // Counts an object once, when it leaves `Alive`; a later step to `Gone` in the destructor adds
    // nothing.
    if (*life == Life::Alive && state != Life::Alive) ++destroyedCount;
    *life = state;
}

void ThrowAbsent(const std::type_info& type) {
    std::string name = ReadableName(type);
    if (!name.empty() && name.back() == '*') name.pop_back();
    throw AbsentReference("an absent " + name + " was used");
}

Object* CopyOf(Object& object) { return object.Copy(); }

}  // namespace engine
