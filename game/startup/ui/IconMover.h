#pragma once
#include "game/Common.h"

namespace GVLEngine {

// What the services for flying rewards share: icons burst out of a place and home in on another, on the game's clock.
class IconMover : public Component {
public:
    Ref<SceneObject> flyingIconsTr;  // the parent of icons and puffs
    Ref<SceneObject> paffPrefab;     // where an icon lands; it removes itself

    static int CalculateFlyedAmount(int amount);  // how many icons stand for it

    // Ends when the last icon has landed; at once without any. Without a scale the icons keep their own.
    Routine FlyIcons(Ref<SceneObject> original, int count, Vector3 from, Vector3 to, std::optional<float> scale = {});
    DESCRIBED

protected:
    struct Pace {
        float secondsBetweenIcons;
        float secondsToFullStep;  // each frame takes a growing share of the way that is left: then all of it
    };
    explicit IconMover(Pace pace) : pace(pace) {}

private:
    Routine FlyOne(Ref<SceneObject> icon, Vector3 to);
    bool StepTowards(Ref<SceneObject> icon, Vector3& place, Vector2 goal, float& elapsed) const;

    Pace pace;
};

}  // namespace GVLEngine
