#pragma once
#include "engine/ui/layout/LayoutGroup.h"

#include <string>
#include <string_view>

namespace engine {

// "heroXPBar" reads "Hero XP bar".
std::string InWords(std::string_view identifier);
// The same without what only tells the kind of thing: "levelTxt" reads "Level".
std::string CaptionOf(std::string_view identifier);

// A plain readable form of whatever stands below its object: lines of small captioned things in columns, and a block of
// buttons at the bottom. A child without any look shows its name, since its being there often says something
// ("Locked").
class FormLayout : public LayoutGroup {
public:
    FormLayout() { fit = true; }

    void Paint(Painter& painter, Rect area) override;
    bool Arrange() override;

    DESCRIBED

private:
    struct Line {
        std::vector<RectPlace*> items;
        int cells = 0;
        float caption = 0, height = 0;
        float Whole() const;
    };
    // Everything in some columns, above rows of buttons.
    struct Plan {
        int columns = 1, keysPerRow = 1;
        float columnWidth = 0, keyHeight = 0, edge = 0, head = 0, body = 0, foot = 0;
        Vector2 size;
        std::vector<Line> lines;
        std::vector<int> columnOf;  // each line
        void FillColumns();
    };
    Plan PlanFor(int columns, const std::vector<RectPlace*>& items, int keyCount) const;
    std::vector<Line> LinesOf(const std::vector<RectPlace*>& items, float width) const;
    static bool PutLine(const Line& line, Vector2 topLeft, float width);
    static bool PutKeys(const std::vector<RectPlace*>& keys, Rect area, int perRow, float height);
    Vector2 Room() const;
    bool IsWindow() const;

    float shownShare = 1;  // of its size
};

}  // namespace engine
