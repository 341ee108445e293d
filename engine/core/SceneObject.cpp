/*
 * Keeps the tree of objects and what follows from it: who is active, where each one stands in the
 * world, and which scene lists it is in. Putting an object under another runs Detach, MoveToScene,
 * Attach and then UpdateActivity, as each step needs what the one before it left. World placement
 * is worked out when read, then cached, and the object joins a chain at its parent; a later change
 * walks that chain to make the caches below stale. Destroyed children and components can still be
 * in their vectors, so counts and searches filter them by life state.
 */
#include "engine/core/SceneObject.h"

#include "engine/core/Log.h"
#include "engine/core/Runtime.h"

#include <algorithm>

namespace engine {

namespace {

std::uint64_t madeObjects = 0;

// Zero stays zero, so an axis scaled flat leads back to local 0 and not to infinity.
float Inverse(float value) { return value == 0 ? 0 : 1 / value; }
Vector3 Scaled(Vector3 vector, Vector3 by) { return {vector.x * by.x, vector.y * by.y, vector.z * by.z}; }
Vector3 Turned(Vector3 vector, float degrees) {
    return degrees == 0 ? vector : Vector3(Rotated(vector, degrees), vector.z);
}
// Negative in both axes is a half turn and no mirroring: (-1, -1) gives 1, (-1, 1) gives -1.
bool Mirrors(Vector3 scale) { return scale.x * scale.y < 0; }

Ref<SceneObject> FirstActive(const std::vector<SceneObject*>* objects) {
    if (objects)
        for (SceneObject* object : *objects)
            if (object->IsActive()) return object;
    return {};
}

}  // namespace

SceneObject::SceneObject(Scene* scene) : serial(++madeObjects), scene(scene) {
    if (scene) scene->owned.push_back(this);
}

SceneObject::~SceneObject() {
    for (Component* component : components) delete component;
    for (Component* component : removedComponents) delete component;
    if (!scene)
        for (SceneObject* child : children) delete child;  // a template's tree; scenes own all their objects
}

std::unique_ptr<SceneObject> SceneObject::MakeTemplate(std::string name) {
    std::unique_ptr<SceneObject> root(new SceneObject(nullptr));
    root->name = std::move(name);
    return root;
}

Ref<SceneObject> SceneObject::Make(std::string name, Ref<SceneObject> parent) {
    SceneObject* above = NewParent(parent);
    // Under a template's object `above->scene` is null, so the new one joins the template and no
    // scene.
    auto* object = new SceneObject(above ? above->scene : &Runtime::Current().CurrentScene());
    object->SetName(std::move(name));
    object->Attach(above);
    object->UpdateActivity();
    return object;
}

Ref<SceneObject> SceneObject::FindByName(const std::string& name) {
    return FirstActive(Runtime::Current().ObjectsNamed(name));
}

Ref<SceneObject> SceneObject::FindByTag(const std::string& tag) {
    return FirstActive(Runtime::Current().ObjectsTagged(tag));
}

RefList<SceneObject> SceneObject::FindAllByTag(const std::string& tag) {
    RefList<SceneObject> found;
    if (const auto* objects = Runtime::Current().ObjectsTagged(tag))
        for (SceneObject* object : *objects)
            if (object->IsActive()) found.Add(object);
    return found;
}

void SceneObject::SetName(std::string newName) {
    // The entry is filed under the old name, so it has to go before the name changes and come back
    // after.
    if (IsListed()) Runtime::Leave(Runtime::Current().byName, name, *this);
    name = std::move(newName);
    if (IsListed()) Runtime::Enter(Runtime::Current().byName, name, *this);
}

void SceneObject::SetTag(std::string newTag) {
    if (IsListed()) Runtime::Leave(Runtime::Current().byTag, tag, *this);
    tag = std::move(newTag);
    if (IsListed()) Runtime::Enter(Runtime::Current().byTag, tag, *this);
}

// Destroyed itself passes the comparison, so such an object is still listed; one of a template
// never is.
bool SceneObject::IsListed() const { return scene && LifeState() >= Life::Destroyed; }

// ---- activity

void SceneObject::SetActive(bool on) {
    if (activeSelf == on) return;
    activeSelf = on;
    UpdateActivity();
}

bool SceneObject::ShouldBeActive() const {
    // A root takes the place of a parent's state from its scene: before that runs, nothing in it
    // is active.
    const bool parentIsActive = parent ? parent->activeInHierarchy : scene && scene->isRunning;
    return activeSelf && parentIsActive && !beingDestroyed;
}

void SceneObject::UpdateActivity() {
    SceneObject* const one[] = {this};
    if (activeInHierarchy && !ShouldBeActive()) Runtime::Current().AnnounceDisable(one);
    // The reports may have changed it again.
    if (const bool on = ShouldBeActive(); on != activeInHierarchy) Runtime::Current().SetActivity(one, on);
}

void SceneObject::MarkActivity(bool on) {
    activeInHierarchy = on;
    // Off reaches the whole tree below. On stops at a child that is itself switched off or being
    // destroyed, and what is below that child stays as it was.
    for (SceneObject* child : children)
        if (!on || (child->activeSelf && !child->beingDestroyed)) child->MarkActivity(on);
}

// ---- placement

const SceneObject::Placement& SceneObject::World() const {
    if (!worldIsStale) return world;
    world = local;
    if (parent) {
        const Placement& above = parent->World();
        // Scale first, then turn, then shift. With a parent at (10, 0), scale 2, turned by 180,
        // local (1, 0) becomes (2, 0), (-2, 0) and at last (8, 0).
        world.position = above.position + Turned(Scaled(local.position, above.scale), above.rotation);
        // Mirroring reverses the sense of a turn: local 30 under a mirrored parent at 10 gives
        // -20.
        world.rotation = above.rotation + (Mirrors(above.scale) ? -local.rotation : local.rotation);
        world.scale = Scaled(above.scale, local.scale);
        // Without this link the parent's next move would not reach the cache just filled.
        FollowParent();
    }
    worldIsStale = false;
    return world;
}

// Whatever is below a stale object is stale too, so a change stops at the first one.
void SceneObject::PlacementChanged() {
    if (worldIsStale) return;
    worldIsStale = true;
    // Two moves without a read between them count once, as the second returns above.
    ++placementVersion;
    while (SceneObject* child = firstFollower) {
        // Taking the child out moves the head of the chain on, which ends the loop, and leaves no
        // stale object in a chain.
        child->StopFollowing();
        child->PlacementChanged();
    }
}

void SceneObject::FollowParent() const {
    if (followerLink) return;
    // The link is the address of the pointer that leads here, the parent's or that of the follower
    // before, so leaving the chain needs no search.
    followerLink = &parent->firstFollower;
    nextFollower = std::exchange(parent->firstFollower, const_cast<SceneObject*>(this));
    if (nextFollower) nextFollower->followerLink = &nextFollower;
}

void SceneObject::StopFollowing() {
    if (!followerLink) return;
    if (nextFollower) nextFollower->followerLink = followerLink;
    *std::exchange(followerLink, nullptr) = nextFollower;
}

void SceneObject::SetLocalPosition(Vector3 position) {
    local.position = position;
    PlacementChanged();
}

void SceneObject::SetLocalRotation(float degrees) {
    local.rotation = degrees;
    PlacementChanged();
}

void SceneObject::SetLocalScale(Vector3 scale) {
    local.scale = scale;
    PlacementChanged();
}

void SceneObject::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void SceneObject::SetRotation(float degrees) {
    if (!parent) return SetLocalRotation(degrees);
    const Placement& above = parent->World();
    SetLocalRotation((degrees - above.rotation) * (Mirrors(above.scale) ? -1.0f : 1.0f));
}

Vector3 SceneObject::ToWorld(Vector3 localPoint) const {
    const Placement& own = World();
    return own.position + Turned(Scaled(localPoint, own.scale), own.rotation);
}

Vector3 SceneObject::ToLocal(Vector3 worldPoint) const {
    const Placement& own = World();
    const Vector3 turned = Turned(worldPoint - own.position, -own.rotation);
    return Scaled(turned, {Inverse(own.scale.x), Inverse(own.scale.y), Inverse(own.scale.z)});
}

// ---- tree

std::vector<SceneObject*>* SceneObject::Siblings() const {
    return parent ? &parent->children : scene ? &scene->roots : nullptr;
}

void SceneObject::Attach(SceneObject* newParent) {
    parent = newParent;
    if (auto* siblings = Siblings()) siblings->push_back(this);
    // Marked fresh so that PlacementChanged does not return at once: the version must go up under
    // a new parent even if the old placement was never read.
    worldIsStale = false;
    PlacementChanged();
}

void SceneObject::Detach() {
    // Siblings goes by `parent` and `scene`, so this must run while both are still the old ones.
    if (auto* siblings = Siblings()) std::erase(*siblings, this);
    StopFollowing();
    parent = nullptr;
}

// None for an empty reference. What is put under an object that was just destroyed goes with it.
SceneObject* SceneObject::NewParent(const Ref<SceneObject>& parent) {
    return parent.Identity() == &absentLife ? nullptr : &*parent;
}

void SceneObject::SetParent(Ref<SceneObject> newParent, bool keepWorldPlacement) {
    if (beingDestroyed) return;  // it goes with the tree it was in
    SceneObject* target = NewParent(newParent);
    // Starts at the target itself, so an object can't become its own parent either. A ring would
    // make the walks up the tree, such as Root, endless.
    for (const SceneObject* at = target; at; at = at->parent)
        if (at == this) throw std::logic_error("an object can't be put under itself: " + name);
    if (target == parent) return;
    // A copy, taken while the old parent still counts; a reference would show the placement under
    // the new one.
    const Placement before = World();
    Detach();
    MoveToScene(target ? target->scene : scene);
    Attach(target);
    if (keepWorldPlacement) {
        SetPosition(before.position);
        SetRotation(before.rotation);
        const Vector3 above = target ? target->Scale() : Vector3(1, 1, 1);
        // World scale 3 under a parent of scale 2 becomes local 1.5. On an axis where the parent
        // has 0, the local scale becomes 0 too.
        SetLocalScale(Scaled(before.scale, {Inverse(above.x), Inverse(above.y), Inverse(above.z)}));
    }
    UpdateActivity();
}

void SceneObject::MoveToScene(Scene* newScene) {
    if (newScene == scene || !newScene) return;
    // An object is in the `owned` list of one scene at a time, or two would lay claim to it. The
    // tree below moves along for the same reason.
    if (scene) std::erase(scene->owned, this);
    scene = newScene;
    scene->owned.push_back(this);
    for (SceneObject* child : children) child->MoveToScene(newScene);
}

void SceneObject::KeepAcrossScenes() {
    if (parent) return Log::Warning("only a root object can be kept across scenes, not " + Describe(*this));
    // `scene` is the old one here and the persistent one after MoveToScene. For an object already
    // kept, this only moves it to the end of the same roots.
    std::erase(scene->roots, this);
    MoveToScene(Runtime::Current().persistent.get());
    scene->roots.push_back(this);
}

RefList<SceneObject> SceneObject::Children() const {
    RefList<SceneObject> living;
    for (SceneObject* child : children) living.Add(child);
    return living;
}

int SceneObject::ChildCount() const {
    return static_cast<int>(std::ranges::count_if(children, [&](const SceneObject* child) { return Shows(*child); }));
}

Ref<SceneObject> SceneObject::Child(int index) const {
    for (SceneObject* child : children)
        if (Shows(*child) && index-- == 0) return child;
    return {};
}

void SceneObject::DestroyChildren() {
    for (const Ref<SceneObject> child : Children()) Destroy(child);
}

Ref<SceneObject> SceneObject::FindChild(std::string_view path) const {
    const std::size_t slash = path.find('/');
    for (SceneObject* child : children) {
        if (child->name != path.substr(0, slash) || child->LifeState() != Life::Alive) continue;
        if (slash == std::string_view::npos) return child;
        // If the rest of the path fails here, the loop goes on, so a second child of the same name
        // still gets its chance. Inactive children are found too.
        if (Ref<SceneObject> found = child->FindChild(path.substr(slash + 1))) return found;
    }
    return {};
}

bool SceneObject::Counts(const SceneObject& sibling) const {
    // Roots have no parent whose state could let destroyed ones show, so only living ones count.
    return parent ? parent->Shows(sibling) : sibling.LifeState() == Life::Alive;
}

int SceneObject::SiblingIndex() const {
    const auto* siblings = Siblings();
    if (!siblings) return 0;
    return static_cast<int>(std::count_if(siblings->begin(), std::ranges::find(*siblings, this),
                                          [&](const SceneObject* sibling) { return Counts(*sibling); }));
}

void SceneObject::SetSiblingIndex(int index) {
    auto* siblings = Siblings();
    if (!siblings) return;
    std::erase(*siblings, this);
    auto place = siblings->begin();
    // Destroyed siblings are passed without using up the index. Zero or less puts the object
    // first, too large a number last.
    for (; index > 0 && place != siblings->end(); ++place) index -= Counts(**place);
    siblings->insert(place, this);
}

Ref<SceneObject> SceneObject::Root() const {
    const SceneObject* at = this;
    while (at->parent) at = at->parent;
    return const_cast<SceneObject*>(at);
}

// ---- components

Component* SceneObject::AddComponent(const Type& type) {
    if (!type.make || !type.isComponent) throw std::logic_error(type.name + " is no component that can be made");
    auto* component = static_cast<Component*>(type.Make());
    component->object = this;
    components.push_back(component);
    // On an object that isn't listed, as in a template, the component is attached but not made
    // known to the runtime.
    if (!IsListed()) return component;
    Runtime::Current().Registered(*component);
    Runtime::Current().Update(*component);
    return component;
}

Component* SceneObject::FindComponent(const Type& type) const {
    // The first match in the order of adding wins, and a derived type matches as well.
    for (Component* component : components)
        if (component->DescribedType()->IsA(type) && Shows(*component)) return component;
    return nullptr;
}

void SetActive(Ref<SceneObject> object, bool on) {
    if (object) object->SetActive(on);
}

}  // namespace engine
