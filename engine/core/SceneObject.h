#pragma once
#include "engine/core/Component.h"
#include "engine/core/RefList.h"
#include "engine/core/Vector.h"
#include "engine/data/Type.h"

#include <memory>
#include <span>

namespace engine {

class Scene;

// A named place in the tree of a scene, with components.
class SceneObject final : public Object {
public:
    int layer = 0;  // one for each object, never inherited; see Layers.h

    // Makes an active object in the current scene, or under a parent.
    static Ref<SceneObject> Make(std::string name, Ref<SceneObject> parent = nullptr);
    // Outside every scene: to be copied. Its components can be read and never wake.
    static std::unique_ptr<SceneObject> MakeTemplate(std::string name);
    // Active ones only, the one made first.
    static Ref<SceneObject> FindByName(const std::string& name);
    static Ref<SceneObject> FindByTag(const std::string& tag);
    static RefList<SceneObject> FindAllByTag(const std::string& tag);

    const std::string& Name() const { return name; }
    void SetName(std::string newName);
    const std::string& Tag() const { return tag; }
    void SetTag(std::string newTag);

    // ---- activity
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return activeInHierarchy; }
    void SetActive(bool on);

    // ---- placement: rotation in degrees about z; "local" is relative to the parent
    Vector3 Position() const { return World().position; }
    float Rotation() const { return World().rotation; }
    Vector3 Scale() const { return World().scale; }
    void SetPosition(Vector3 position);
    void SetRotation(float degrees);
    Vector3 LocalPosition() const { return local.position; }
    float LocalRotation() const { return local.rotation; }
    Vector3 LocalScale() const { return local.scale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(float degrees);
    void SetLocalScale(Vector3 scale);
    Vector3 ToWorld(Vector3 localPoint) const;
    Vector3 ToLocal(Vector3 worldPoint) const;
    // Changes whenever the world placement may have changed and was read since.
    unsigned PlacementVersion() const { return placementVersion; }

    // ---- tree
    Ref<SceneObject> Parent() const { return parent; }
    void SetParent(Ref<SceneObject> newParent, bool keepWorldPlacement = true);
    // A destroyed child is left out at once, and those after it move up: walk `Children` to destroy some.
    RefList<SceneObject> Children() const;  // as they are now
    // Without a copy, and so only until the next change of the tree; with those that were destroyed in this frame.
    std::span<SceneObject* const> ChildrenInPlace() const { return children; }
    int ChildCount() const;
    Ref<SceneObject> Child(int index) const;
    void DestroyChildren();
    // Below this one: "Body/Hand".
    Ref<SceneObject> FindChild(std::string_view path) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);  // clamped
    Ref<SceneObject> Root() const;

    // ---- components
    template <class T>
    Ref<T> Add() {
        return static_cast<T*>(AddComponent(DescriptionOf<T>()));
    }
    Component* AddComponent(const Type& type);
    const std::vector<Component*>& Components() const { return components; }
    // Whether a component with this callback was ever here: a quick test before a search.
    bool HasHad(Callback callback) const { return callbacks >> static_cast<unsigned>(callback) & 1; }
    template <class T>
    Ref<T> Get() const;
    // Each includes this object itself, inactive ones too unless asked otherwise; hierarchy order.
    template <class T>
    Ref<T> GetInParents(bool activeOnly = false) const;
    template <class T>
    Ref<T> GetInChildren(bool activeOnly = false) const;
    template <class T>
    RefList<T> GetAll() const;
    template <class T>
    RefList<T> GetAllInChildren(bool activeOnly = false) const;

    // Lives on when the scene changes; only for roots.
    void KeepAcrossScenes();
    Scene* InScene() const { return scene; }
    std::uint64_t Serial() const { return serial; }

    ~SceneObject() override;

private:
    friend class Component;
    friend class Runtime;
    friend class TreeCopy;
    friend void Destroy(Ref<SceneObject> object);
    friend void Destroy(Ref<Component> component);

    struct Placement {
        Vector3 position;
        float rotation = 0;
        Vector3 scale{1, 1, 1};
    };

    explicit SceneObject(Scene* scene);
    const Placement& World() const;
    void PlacementChanged();
    void FollowParent() const;
    void StopFollowing();
    void Attach(SceneObject* newParent);
    void Detach();
    void MoveToScene(Scene* newScene);
    bool ShouldBeActive() const;
    void UpdateActivity();
    void MarkActivity(bool on);
    bool IsListed() const;  // the game can find it
    static SceneObject* NewParent(const Ref<SceneObject>& parent);
    std::vector<SceneObject*>* Siblings() const;
    Component* FindComponent(const Type& type) const;
    template <class T>
    static T* As(Component* component);
    template <class T>
    void Collect(RefList<T>& into) const;
    template <class T>
    void CollectTree(RefList<T>& into, bool activeOnly) const;
    bool Shows(const Object& part) const;  // a component or a child
    bool Counts(const SceneObject& sibling) const;

    // What each frame reads comes first, to be fetched from memory together.
    bool activeSelf = true, activeInHierarchy = false, beingDestroyed = false;
    mutable bool worldIsStale = true;
    unsigned placementVersion = 0;
    unsigned callbacks = 0;  // of all components ever
    SceneObject* parent = nullptr;
    Placement local;
    mutable Placement world;
    // A chain of the children whose world placement was worked out since the last move: no others need to hear of one.
    mutable SceneObject *firstFollower = nullptr, *nextFollower = nullptr;
    mutable SceneObject** followerLink = nullptr;  // what leads to this one in its parent's chain, while it is there
    std::vector<SceneObject*> children;
    std::string name, tag;
    std::vector<Component*> components, removedComponents;
    std::uint64_t serial;
    Scene* scene = nullptr;
};

// Switches an object on or off; an absent one is skipped.
void SetActive(Ref<SceneObject> object, bool on);

// ---- copies

// A copy of a template (or of a living object): authored fields are copied, references inside the tree lead to the
// copy. Wake and enable run inside the call, the first frame comes after the calling code has returned.
Ref<SceneObject> MakeCopy(Ref<SceneObject> original, Ref<SceneObject> parent = nullptr);  // keeps its local placement
Ref<SceneObject> MakeCopy(Ref<SceneObject> original, Vector3 position, Ref<SceneObject> parent = nullptr);
template <class T>
    requires std::is_base_of_v<Component, T>
Ref<T> MakeCopy(Ref<T> original, Ref<SceneObject> parent = nullptr) {
    return MakeCopy(Ref<SceneObject>(original->object), parent)->template Get<T>();
}

// ---- templates' definitions

template <class T>
T* SceneObject::As(Component* component) {
    if constexpr (IsDescribed<T> && std::is_base_of_v<Component, T>)
        return component->DescribedType()->IsA(DescriptionOf<T>()) ? static_cast<T*>(component) : nullptr;
    else return dynamic_cast<T*>(component);
}

// On a destroyed object everything still resolves until its removal.
inline bool SceneObject::Shows(const Object& part) const {
    return part.LifeState() == Life::Alive || LifeState() != Life::Alive;
}

template <class T>
Ref<T> SceneObject::Get() const {
    if constexpr (IsDescribed<T> && std::is_base_of_v<Component, T>) {
        return static_cast<T*>(FindComponent(DescriptionOf<T>()));
    } else {
        for (Component* component : components)
            if (T* found = As<T>(component); found && Shows(*component)) return Ref<T>(found, component->LifeByte());
        return {};
    }
}

template <class T>
Ref<T> SceneObject::GetInParents(bool activeOnly) const {
    for (const SceneObject* at = this; at; at = at->parent) {
        if (activeOnly && !at->activeInHierarchy) continue;
        if (Ref<T> found = at->Get<T>(); found.Identity() != &absentLife) return found;
    }
    return {};
}

template <class T>
Ref<T> SceneObject::GetInChildren(bool activeOnly) const {
    if (activeOnly && !activeInHierarchy) return {};
    if (Ref<T> found = Get<T>(); found.Identity() != &absentLife) return found;
    for (const SceneObject* child : children) {
        if (!Shows(*child)) continue;
        if (Ref<T> found = child->GetInChildren<T>(activeOnly); found.Identity() != &absentLife) return found;
    }
    return {};
}

template <class T>
void SceneObject::Collect(RefList<T>& into) const {
    for (Component* component : components)
        if (T* found = As<T>(component)) into.Add(Ref<T>(found, component->LifeByte()));
}

template <class T>
void SceneObject::CollectTree(RefList<T>& into, bool activeOnly) const {
    if (activeOnly && !activeInHierarchy) return;
    Collect(into);
    for (const SceneObject* child : children) child->CollectTree(into, activeOnly);
}

template <class T>
RefList<T> SceneObject::GetAll() const {
    RefList<T> all;
    Collect(all);
    return all;
}

template <class T>
RefList<T> SceneObject::GetAllInChildren(bool activeOnly) const {
    RefList<T> all;
    CollectTree(all, activeOnly);
    return all;
}

template <class T>
Ref<T> Component::Get() const {
    return object->Get<T>();
}
template <class T>
Ref<T> Component::GetInParents(bool activeOnly) const {
    return object->GetInParents<T>(activeOnly);
}
template <class T>
Ref<T> Component::GetInChildren(bool activeOnly) const {
    return object->GetInChildren<T>(activeOnly);
}

}  // namespace engine
