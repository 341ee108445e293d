#pragma once
#include "engine/ui/controls/ScrollView.h"

#include <algorithm>

namespace engine {

// Knows what a recycling grid shows.
class CellSource {
public:
    virtual ~CellSource() = default;
    virtual int GetItemCount() = 0;
    virtual void SetCell(Ref<SceneObject> cell, int index) = 0;  // fills a cell for the item
};

// A long list of equal cells, scrolled up and down. Only as many cells exist as can be seen; they are filled again for
// other items when they come into view.
class RecyclingGrid : public ScrollView {
public:
    Ref<SceneObject> cell;  // the template
    int columns = 1;
    Vector2 cellSize{100, 100};
    float spacing = 0;

    template <class T>
    void SetSource(T* component) {
        source = Ref<CellSource>(component, component->LifeByte());
    }
    // Fills all cells anew; with a row, that one comes to the top as far as the ends allow.
    void Reload();
    void Reload(float row);

    bool Arrange() override;

    DESCRIBED

private:
    float RowHeight() const { return std::max(1.0f, cellSize.y + spacing); }
    void MakeContent();
    void Show();

    Ref<CellSource> source;
    std::vector<Ref<SceneObject>> cells;
    std::vector<int> shown;  // the item in each cell; -1: none
    int itemCount = 0;
};

}  // namespace engine
