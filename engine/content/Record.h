#pragma once
#include "engine/core/Object.h"

#include <string>

namespace engine {

// An authored record: a file under content/, loaded once. Everyone holds the same object, and it lives as long as the
// program. Comparison is by identity.
class Record : public Object {
public:
    std::string recordName;  // "heroes/Ziro": its file's place below its folder; a copy has it too
};

// A copy owns its values and shares what it refers to. It lives until the current scene ends.
Record* MakeRecordCopy(const Record& record);
template <class T>
Ref<T> MakeRecordCopy(Ref<T> record) {
    return static_cast<T*>(MakeRecordCopy(static_cast<const Record&>(*record)));
}

}  // namespace engine
