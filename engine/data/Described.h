#pragma once

namespace engine {
class Type;
class FieldList;
}  // namespace engine

// In the class, last: it has a list of its fields. The list stands in the .cpp (see Fields.h).
#define DESCRIBED                                       \
public:                                                 \
    static const engine::Type& Description();           \
    static void DescribeFields(engine::FieldList& list); \
    void DescribedHere() const {}

namespace engine {

template <class T>
concept IsDescribed = requires { T::Description(); };

// A class that inherits its base's description but forgot its own would be taken for its base.
template <class T>
const Type& DescriptionOf() {
    static_assert(__is_same(decltype(&T::DescribedHere), void (T::*)() const), "this class lacks its own DESCRIBED");
    return T::Description();
}

}  // namespace engine
