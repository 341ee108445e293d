#pragma once
#include <typeinfo>

namespace engine {

// An enumeration that other versions of the program have with more values. Documents may hold those, as numbers; of any
// other one, a number without a name is a mistake.
//     ENUM(WeeklyEventType, NONE, FUEL_FRENZY)
//     static const OpenEnum newEventsCome(typeid(WeeklyEventType));
struct OpenEnum {
    explicit OpenEnum(const std::type_info& type);
};

}  // namespace engine
