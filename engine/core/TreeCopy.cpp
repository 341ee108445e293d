/*
 * Copies a scene object with its components and children. The first pass leaves in each copied
 * original a pointer to its twin, the second follows these pointers to fill in the fields, and
 * then they are cleared. Only after that is the finished copy attached to its parent, and
 * activation comes last, as a separate call.
 */
#include "engine/core/ObjectMemory.h"
#include "engine/core/Runtime.h"

namespace engine {

// Copies a tree in three passes: the objects, their fields, the link into the scene.
class TreeCopy {
public:
    static SceneObject* Make(SceneObject& original, const Ref<SceneObject>& under) {
        SceneObject* parent = SceneObject::NewParent(under);
        Scene* scene = parent ? parent->scene : &Runtime::Current().CurrentScene();
        SceneObject* copy = MakeObjects(original, scene);
        // Needs the whole tree of twins, so that each copy pointer is set before the first field
        // is copied.
        CopyFields(original);
        // A pointer left behind would let a later copy write into this twin where MakeObjects
        // skips the component.
        Forget(original);
        copy->Attach(parent);
        return copy;
    }
    static void Activate(SceneObject& copy) { copy.UpdateActivity(); }

private:
    static SceneObject* MakeObjects(SceneObject& original, Scene* scene) {
        auto* copy = ::new (ObjectMemory::Take(sizeof(SceneObject), original.name)) SceneObject(scene);
        original.copy = copy;
        copy->layer = original.layer;
        copy->activeSelf = original.activeSelf;
        copy->local = original.local;
        copy->SetName(original.name);
        if (!original.tag.empty()) copy->SetTag(original.tag);
        for (Component* component : original.components) {
            if (!original.Shows(*component)) continue;
            auto* twin = static_cast<Component*>(component->DescribedType()->Make());
            twin->object = copy;
            twin->enabled = component->enabled;
            component->copy = twin;
            copy->components.push_back(twin);
            // A parent without a scene hands down null, and then nothing is registered.
            if (scene) Runtime::Current().Registered(*twin);
        }
        // Children in another life state than their parent are left out; their copy pointer stays
        // null, so CopyFields passes them by too.
        for (SceneObject* child : original.children)
            if (child->LifeState() == original.LifeState()) MakeObjects(*child, scene)->Attach(copy);
        return copy;
    }
    static void CopyFields(SceneObject& original) {
        for (Component* component : original.components)
            if (component->copy) component->DescribedType()->Copy(component->copy, component);
        for (SceneObject* child : original.children)
            if (child->copy) CopyFields(*child);
    }
    static void Forget(SceneObject& original) {
        original.copy = nullptr;
        for (Component* component : original.components) component->copy = nullptr;
        for (SceneObject* child : original.children) Forget(*child);
    }
};

Ref<SceneObject> MakeCopy(Ref<SceneObject> original, Ref<SceneObject> parent) {
    SceneObject* copy = TreeCopy::Make(*original, parent);
    TreeCopy::Activate(*copy);
    return copy;
}

Ref<SceneObject> MakeCopy(Ref<SceneObject> original, Vector3 position, Ref<SceneObject> parent) {
    SceneObject* copy = TreeCopy::Make(*original, parent);
    // Comes before Activate, so that the copy is in its place when its activity is updated.
    copy->SetPosition(position);
    TreeCopy::Activate(*copy);
    return copy;
}

}  // namespace engine
