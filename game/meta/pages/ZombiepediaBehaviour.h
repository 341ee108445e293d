#pragma once
#include "game/Common.h"

namespace GVLEngine::Zombiepedia {

class ZombiepediaPageBehaviour;

// The encyclopedia as an open book. A page that has been shown counts as read.
class ZombiepediaBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;
    Ref<ZombiepediaPageBehaviour> leftPageRef, rightPageRef;
    Ref<Picture> leftPageSpriteRef, rightPageSpriteRef, undiscoveredLeftPageSpriteRef, undiscoveredRightPageSpriteRef;
    int currentPage = 0;  // the left one

    void OnFirstFrame() override { DrawPages(currentPage); }

    void DrawPages(int leftPage);
    void FlipLeft() { FlipTo(currentPage - 2); }
    void FlipRight() { FlipTo(currentPage + 2); }
    DESCRIBED

private:
    void FlipTo(int leftPage);
};

}  // namespace GVLEngine::Zombiepedia
