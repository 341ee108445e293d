/*
 * Copies a record through its described type, so the actual class survives, and hands ownership to
 * the current scene.
 */
#include "engine/content/Record.h"

#include "engine/core/Runtime.h"

namespace engine {

Record* MakeRecordCopy(const Record& record) {
    const Type& type = *record.DescribedType();
    auto* copy = static_cast<Record*>(type.Make());
    Runtime::Current().CurrentScene().Own(std::unique_ptr<Object>(copy));
    type.assign(*copy, record);
    return copy;
}

}  // namespace engine
