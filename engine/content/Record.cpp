#include "engine/content/Record.h"

#include "engine/core/Runtime.h"

namespace engine {

Record* MakeRecordCopy(const Record& record) {
    auto* copy = static_cast<Record*>(record.DescribedType()->copyOf(record));
    Runtime::Current().CurrentScene().Own(std::unique_ptr<Object>(copy));
    return copy;
}

}  // namespace engine
