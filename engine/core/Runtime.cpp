/*
 * Runs the game frame by frame and carries scene objects and components from their first callback
 * to the freeing of their memory. Frame splits the time since the last picture into game frames,
 * and PlayFrame takes each through scene changes, callbacks, engine parts and removal in a fixed
 * order. Destruction has two steps: Destroy runs the last callbacks and marks, and RemoveDestroyed
 * later takes the marked ones out of the lists, while memory goes only with the whole scene.
 * Callbacks may come back into these methods, so pending lists are swapped out or copied before
 * they are walked.
 */
#include "engine/core/Runtime.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float framesPerSecond = 60;
constexpr float longestWait = 0.1f;  // between two pictures; the game is spared the rest

Runtime* running = nullptr;
std::uint64_t registeredComponents = 0;

// The list must be in rising order of serials. Gives the first place whose serial is not lower, so
// the object itself may not be there.
std::vector<SceneObject*>::const_iterator PlaceIn(const std::vector<SceneObject*>& objects, const SceneObject& object) {
    return std::lower_bound(objects.begin(), objects.end(), &object,
                            [](const SceneObject* a, const SceneObject* b) { return a->Serial() < b->Serial(); });
}

bool ComesEarlier(const Component* a, const Component* b) {
    const int first = a->DescribedType()->order, second = b->DescribedType()->order;
    return first != second ? first < second : a->Serial() < b->Serial();
}

}  // namespace

std::size_t Runtime::partCount = 0;

Runtime::Runtime() : persistent(std::make_unique<Scene>("")), current(std::make_unique<Scene>("")) {
    if (running) throw std::logic_error("one game runs at a time");
    running = this;
    persistent->isRunning = current->isRunning = true;
    Time::Reset();
}

// Callbacks and destructors may ask for Current, so `running` is cleared last. Objects end first,
// while parts and scheduler still work; the parts go one at a time from the back.
Runtime::~Runtime() {
    Unload(*current);
    Unload(*persistent);
    scheduler.EndAll();
    unloaded.clear();
    current.reset();
    persistent.reset();
    while (!parts.empty()) parts.pop_back();
    running = nullptr;
}

Runtime& Runtime::Current() {
    if (!running) throw std::logic_error("no game is running");
    return *running;
}

Scheduler& Scheduler::Current() { return Runtime::Current().scheduler; }

// ---- the frame

void Runtime::Frame(float realSeconds) {
    const float played = std::min(realSeconds, longestWait);
    const int frames = CountFrames(played);
    const float length = played / static_cast<float>(frames);
    // A picture after 0.25 s plays 0.1 s: with nothing owed, 6 frames of 1/60 s. The other 0.15 s
    // go to the first frame as spared time, and the later ones get 0.
    float spared = realSeconds - played;
    for (framesLeft = frames; framesLeft > 0; --framesLeft) {
        Time::BeginFrame(length, std::exchange(spared, 0.0f));
        PlayFrame();
    }
}

// What a picture lacks or has too much is made good by the next ones, so that 45 pictures a second have 60 frames too.
int Runtime::CountFrames(float seconds) {
    if (Time::HasSetFrameLength()) return 1;
    owedFrames += seconds * framesPerSecond;
    // At 45 pictures a second each adds 1.33: the first plays 1 and leaves 0.33, the second has
    // 1.67 and plays 2, the third has 1 and plays 1. That is 4 frames for 3 pictures.
    const int frames = std::max(static_cast<int>(std::lround(owedFrames)), 1);
    // At 120 pictures a second each adds 0.5 yet plays one frame; without the floor of -1 the
    // surplus would pile up and a later slow picture would get too few frames.
    owedFrames = std::max(owedFrames - static_cast<float>(frames), -1.0f);
    return frames;
}

void Runtime::PlayFrame() {
    ChangeScenes();
    RunFirstFrames();
    RunFixedSteps();
    RunStage(Stage::Pointer);
    callbacks.Run(CallbackLists::Frame);
    scheduler.StepRoutines();
    scheduler.StepTasks();
    RunStage(Stage::Paths);
    RunStage(Stage::Animation);
    RunFirstFrames();
    RunStage(Stage::FirstPoses);
    callbacks.Run(CallbackLists::LateFrame);
    RemoveDestroyed();
    if (IsLoadDue()) framesLeft = 1;
    RunStage(Stage::Render);
    callbacks.Run(CallbackLists::Rendered);
    scheduler.StepEndOfFrame();
}

void Runtime::RunStage(Stage stage) {
    // By index, as a part made during a stage is appended to partOrder, and then gets that stage
    // too.
    for (std::size_t i = 0; i < partOrder.size(); ++i) partOrder[i]->OnStage(stage);
}

void Runtime::RunFirstFrames() {
    while (!firstFrames.empty()) {
        // A first frame may enable further components; they go into the emptied member and get
        // their turn in the next round.
        std::vector<Component*> now = std::exchange(firstFrames, {});
        std::sort(now.begin(), now.end(), ComesEarlier);
        for (Component* component : now) {
            component->waitsForFirstFrame = false;
            if (!component->active) continue;
            // Set before the call: a component that switches itself off and on in it goes straight
            // to the callback lists instead of waiting again.
            component->started = true;
            Call(*component, &Component::OnFirstFrame, "OnFirstFrame");
            if (component->active) callbacks.Switch(*component, true);
        }
    }
}

void Runtime::RunFixedSteps() {
    // A sum of single-precision frames may fall short of the step by a hair.
    constexpr double step = Time::fixedStep, tolerance = 1e-6;
    unsteppedTime += Time::Frame();
    // At 1/60 s a frame the first frame makes no step and the next five make one each, so 0.1 s
    // has 5 steps. The scale is asked each time, as a callback may stop the time.
    while (unsteppedTime + tolerance >= step && Time::Scale() > 0) {
        unsteppedTime -= step;
        RunStage(Stage::Collisions);
        callbacks.Run(CallbackLists::FixedStep);
    }
}

// ---- components

void Runtime::Call(Component& component, void (Component::*method)(), const char* name) {
    try {
        (component.*method)();
    } catch (const std::exception& error) {
        ReportFailure(component, name, error);
    }
}

void Runtime::Registered(Component& component) {
    component.serial = ++registeredComponents;
    component.object->callbacks |= component.DescribedType()->callbacks;
    callbacks.Add(component);
    if (component.DescribedType()->Has(Callback::Seen) || component.DescribedType()->Has(Callback::Unseen))
        watchers.AddOnce(component.object);
}

void Runtime::Update(Component& component) {
    // Asked again after OnWake, which may switch off or destroy the object.
    const auto objectIsActive = [&] { return !component.beingDestroyed && component.object->IsActive(); };
    if (objectIsActive() && !component.woken) {
        component.woken = true;
        Call(component, &Component::OnWake, "OnWake");
    }
    const bool on = objectIsActive() && component.enabled;
    if (on == component.active) return;
    // Set before the callbacks, so that an Update coming from one of them compares with the new
    // state.
    component.active = on;
    component.OnActivity(on);
    if (!on) {
        callbacks.Switch(component, false);
        Call(component, &Component::OnDisable, "OnDisable");
        return;
    }
    if (component.started) {
        callbacks.Switch(component, true);
    } else if (!component.waitsForFirstFrame) {
        // Keeps a component from being queued twice when it goes off and on before its first
        // frame.
        component.waitsForFirstFrame = true;
        firstFrames.push_back(&component);
    }
    Call(component, &Component::OnEnable, "OnEnable");
}

void Runtime::CollectTree(SceneObject& root, std::vector<Component*>& into) {
    into.insert(into.end(), root.components.begin(), root.components.end());
    for (SceneObject* child : root.children) CollectTree(*child, into);
}

// `scratch` is used as a stack: callbacks come back here.
template <class Do>
void Runtime::ForEachIn(std::span<SceneObject* const> roots, bool inOrder, Do work) {
    const std::size_t start = scratch.size();
    for (SceneObject* root : roots) CollectTree(*root, scratch);
    const std::size_t end = scratch.size();
    if (inOrder) std::sort(scratch.begin() + static_cast<std::ptrdiff_t>(start), scratch.end(), ComesEarlier);
    // Nested calls append above `end` and cut back to it. They may move the vector's memory, so
    // only indexes are used.
    for (std::size_t i = start; i < end; ++i) work(*scratch[i]);
    scratch.resize(start);
}

void Runtime::AnnounceDisable(std::span<SceneObject* const> roots) {
    ForEachIn(roots, false, [&](Component& component) {
        if (component.active && component.DescribedType()->Has(Callback::BeforeDisable))
            Call(component, &Component::BeforeDisable, "BeforeDisable");
    });
}

void Runtime::SetActivity(std::span<SceneObject* const> roots, bool on) {
    // All objects change before the first callback, which so finds the whole tree in its new
    // state.
    for (SceneObject* root : roots) root->MarkActivity(on);
    ForEachIn(roots, true, [&](Component& component) {
        if (!component.object->IsActive()) scheduler.StopAllOf(component);
        Update(component);
    });
}

// ---- destruction

void Runtime::MarkBeingDestroyed(SceneObject& object) {
    object.beingDestroyed = true;
    for (SceneObject* child : object.children) MarkBeingDestroyed(*child);
}

void Runtime::MarkDestroyed(SceneObject& object) {
    if (!object.beingDestroyed) return;
    for (Component* component : object.components) component->SetLife(Life::Destroyed);
    object.SetLife(Life::Destroyed);
    for (SceneObject* child : object.children) MarkDestroyed(*child);
}

// The callbacks may put others here. These live on until the removal, and may be taken away again.
void Runtime::End(std::span<SceneObject* const> roots) {
    // Marking comes first, so a Destroy from a callback does not end these a second time.
    // References still find the objects during the last callbacks and test as absent only after
    // MarkDestroyed.
    for (SceneObject* root : roots) MarkBeingDestroyed(*root);
    SetActivity(roots, false);
    ForEachIn(roots, false, [](Component& component) {
        // The exchange gives a component OnDestroy at most once, also when it was destroyed by
        // itself before.
        if (!component.object->beingDestroyed || std::exchange(component.beingDestroyed, true)) return;
        if (component.woken) Call(component, &Component::OnDestroy, "OnDestroy");
    });
    for (SceneObject* root : roots) MarkDestroyed(*root);
}

void Runtime::Destroy(SceneObject& object) {
    SceneObject* const one[] = {&object};
    AnnounceDisable(one);
    if (object.beingDestroyed) return;  // one of the reports did it
    End(one);
    destroyedObjects.push_back(&object);
}

void Runtime::Destroy(Component& component) {
    if (component.active) Call(component, &Component::BeforeDisable, "BeforeDisable");
    if (std::exchange(component.beingDestroyed, true)) return;  // one of the reports did it
    scheduler.StopAllOf(component);
    Update(component);
    if (component.woken) Call(component, &Component::OnDestroy, "OnDestroy");
    component.SetLife(Life::Destroyed);
    destroyedComponents.push_back(&component);
}

void Runtime::RemoveDestroyed() {
    // Removing an object can destroy late children and run their callbacks, which may queue more.
    while (!destroyedObjects.empty() || !destroyedComponents.empty()) {
        for (Component* component : std::exchange(destroyedComponents, {})) {
            if (component->LifeState() != Life::Destroyed) continue;
            callbacks.Remove(*component);
            component->SetLife(Life::Removed);
            std::erase(component->object->components, component);
            component->object->removedComponents.push_back(component);
        }
        for (SceneObject* object : std::exchange(destroyedObjects, {})) {
            // A child destroyed before its parent may already have been removed with it.
            if (object->LifeState() != Life::Destroyed) continue;
            // Asked before Remove, which clears the parent.
            listsToSweep.push_back(object->Siblings());
            Remove(*object);
        }
    }
    // Before FreeUnheld, because the noted lists may lie in a scene that it frees.
    SweepLists();
    callbacks.Compact();
    FreeUnheld();
}

void Runtime::Remove(SceneObject& object) {
    // Destroying a late child runs callbacks that may put further ones here, so this goes on until
    // none is left.
    while (!object.children.empty()) {
        for (SceneObject* child : std::exchange(object.children, {})) {
            if (!child->beingDestroyed) Destroy(*child);  // it was put here after the destruction
            if (child->LifeState() == Life::Destroyed) Remove(*child);
        }
    }
    object.StopFollowing();
    object.parent = nullptr;
    if (!object.name.empty()) listsToSweep.push_back(&byName[object.name]);
    if (!object.tag.empty()) listsToSweep.push_back(&byTag[object.tag]);
    for (Component* component : object.components) {
        callbacks.Remove(*component);
        component->SetLife(Life::Removed);
    }
    object.SetLife(Life::Removed);
}

// Once for all that were removed: hundreds of bullets stand in the same lists.
void Runtime::SweepLists() {
    // Sorting by address lets unique drop the repeats, so a list with hundreds of removed objects
    // is gone through once.
    std::sort(listsToSweep.begin(), listsToSweep.end());
    listsToSweep.erase(std::unique(listsToSweep.begin(), listsToSweep.end()), listsToSweep.end());
    for (std::vector<SceneObject*>* list : std::exchange(listsToSweep, {}))
        std::erase_if(*list, [](const SceneObject* object) { return object->LifeState() == Life::Removed; });
}

void Runtime::FreeUnheld() {
    const auto isHeld = [](const auto& object) { return object->IsHeld(); };
    std::erase_if(unloaded, [&](const std::unique_ptr<Scene>& scene) {
        return std::none_of(scene->owned.begin(), scene->owned.end(), isHeld) &&
               std::none_of(scene->others.begin(), scene->others.end(), isHeld);
    });
}

// ---- scenes

Scene::~Scene() {
    for (SceneObject* object : owned) delete object;
}

void Runtime::Unload(Scene& scene) {
    RemoveDestroyed();
    for (std::size_t i = 0; i < partOrder.size(); ++i) partOrder[i]->OnSceneUnloading(scene);
    scene.isRunning = false;
    while (!scene.roots.empty()) {  // the last callbacks may make more
        const std::vector<SceneObject*> roots = scene.roots;
        End(roots);
        destroyedObjects.insert(destroyedObjects.end(), roots.begin(), roots.end());
        RemoveDestroyed();
    }
    // These would point into freed memory once the scene goes.
    std::erase_if(firstFrames, [](Component* component) { return component->LifeState() == Life::Removed; });
}

void Runtime::ChangeScenes() {
    // Want empties the member during the walk, hence the copy.
    for (const auto& preload : std::vector(preloads)) Advance(*preload);
    // Emptied before the switch, so a Load called by a waking object is kept for the next frame.
    if (!wantedScene.empty()) Switch(std::exchange(wantedScene, ""));
}

// The next frame will take long, and the picture before it stays on the screen meanwhile.
bool Runtime::IsLoadDue() const {
    return !wantedScene.empty() || std::ranges::any_of(preloads, [](const auto& preload) {
        return preload->progress == 0 || preload->released;
    });
}

void Runtime::Advance(ScenePreload::State& preload) {
    constexpr float held = 0.9f;
    if (preload.discarded) return;
    if (preload.progress == 0) {
        source->Prepare(preload.sceneName);
        // One step a frame: Prepare and 0.45, then 0.9, where it waits for the release, then 1 and
        // the switch. When released early, it goes from 0.45 to 1 in one frame.
        preload.progress = held / 2;
        return;
    }
    preload.progress = held;
    if (!preload.released) return;
    preload.progress = 1;
    Want(preload.sceneName);
}

void Runtime::Want(const std::string& sceneName) {
    // The preload that calls this has progress 1 and is spared; the others end.
    for (const auto& preload : std::exchange(preloads, {})) preload->discarded = preload->progress < 1;
    wantedScene = sceneName;
}

void Runtime::Switch(const std::string& sceneName) {
    Unload(*current);
    // Objects of the old scene may still be held, so it is set aside, and FreeUnheld frees it when
    // none is.
    unloaded.push_back(std::move(current));
    current = std::make_unique<Scene>(sceneName);
    FreeUnheld();
    Time::BeginScene();
    source->Build(sceneName, *current);
    current->isRunning = true;
    std::vector<SceneObject*> active;
    for (SceneObject* root : current->roots)
        if (root->activeSelf && !root->beingDestroyed) active.push_back(root);
    SetActivity(active, true);
}

void Scenes::Load(const std::string& sceneName) {
    Runtime& runtime = Runtime::Current();
    if (!runtime.source || !runtime.source->Has(sceneName))
        return Log::Error("there is no scene \"" + sceneName + "\"");
    // Only noted here; the switch comes at the start of the next frame, so the caller's scene
    // stays whole until then.
    runtime.Want(sceneName);
}

ScenePreload Scenes::Preload(const std::string& sceneName) {
    Runtime& runtime = Runtime::Current();
    auto state = std::make_shared<ScenePreload::State>();
    state->sceneName = sceneName;
    if (runtime.source && runtime.source->Has(sceneName)) {
        runtime.preloads.push_back(state);
    } else {
        state->discarded = true;
        Log::Error("there is no scene \"" + sceneName + "\"");
    }
    return ScenePreload(state);
}

const std::string& Scenes::CurrentName() { return Runtime::Current().current->name; }
void Scenes::SetSource(std::unique_ptr<SceneSource> source) { Runtime::Current().source = std::move(source); }

// ---- finding objects

const std::vector<SceneObject*>* Runtime::Find(const Index& index, const std::string& key) {
    const auto entry = index.find(key);
    return entry == index.end() ? nullptr : &entry->second;
}

void Runtime::Enter(Index& index, const std::string& key, SceneObject& object) {
    if (key.empty()) return;
    auto& objects = index[key];
    objects.insert(PlaceIn(objects, object), &object);
}

void Runtime::Leave(Index& index, const std::string& key, SceneObject& object) {
    const auto entry = index.find(key);
    if (entry == index.end()) return;
    const auto place = PlaceIn(entry->second, object);
    // PlaceIn gives the next higher serial when the object is not in the list; without the test
    // another one would be erased.
    if (place != entry->second.end() && *place == &object) entry->second.erase(place);
}

}  // namespace engine
