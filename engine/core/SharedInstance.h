#pragma once
#include "engine/core/SceneObject.h"

namespace engine {

// The one instance of a manager that others reach it by. In the class:
//     static Ref<DataManager> SharedInstance;   (defined in the .cpp, or `inline static`)
// and when it wakes one of these two. Nothing needs clearing: a reference to a dead manager tests as absent.

// For managers of a scene: the last to wake wins.
template <class T>
void BecomeShared(Ref<T>& sharedInstance, T* self) {
    sharedInstance = self;
}

// For services that live as long as the program: survives scene changes. A later duplicate destroys its own object and
// gets false.
template <class T>
bool BecomeSharedForever(Ref<T>& sharedInstance, T* self) {
    if (sharedInstance && sharedInstance != self) {
        Destroy(Ref<SceneObject>(self->object));
        return false;
    }
    sharedInstance = self;
    self->object->Root()->KeepAcrossScenes();
    return true;
}

}  // namespace engine
