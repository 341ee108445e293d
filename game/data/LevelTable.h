#pragma once
#include <cstddef>
#include <vector>

namespace GVLEngine::Data {

// The index of a level's row. A level outside the table gets the nearest row, and the log tells; an empty table throws.
std::size_t RowOfLevel(int level, std::size_t rowCount);

// One row for each level, from level 1 on.
template <class Row>
struct LevelTable : std::vector<Row> {
    using std::vector<Row>::vector;
    Row& At(int level) { return (*this)[RowOfLevel(level, this->size())]; }
    const Row& At(int level) const { return (*this)[RowOfLevel(level, this->size())]; }
};

}  // namespace GVLEngine::Data

// As a field it is a list like any other.
namespace engine {
template <class M>
struct FieldTypeFor;
template <class M>
class ListFieldType;
template <class Row>
struct FieldTypeFor<GVLEngine::Data::LevelTable<Row>> {
    using type = ListFieldType<GVLEngine::Data::LevelTable<Row>>;
};
}  // namespace engine
