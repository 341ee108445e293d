#include "engine/core/Runtime.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"

#include <algorithm>

namespace engine {

namespace {

Runtime* running = nullptr;
std::uint64_t registeredComponents = 0;

void Collect(const std::vector<Component*>& components, std::vector<Component*>& into) {
    into.insert(into.end(), components.begin(), components.end());
}

}  // namespace

std::size_t Runtime::partCount = 0;

Runtime::Runtime() : persistent(std::make_unique<Scene>("")), current(std::make_unique<Scene>("")) {
    if (running) throw std::logic_error("one game runs at a time");
    running = this;
    persistent->isRunning = current->isRunning = true;
    Time::Reset();
}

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

bool Runtime::Exists() { return running; }
Scheduler& Scheduler::Current() { return Runtime::Current().scheduler; }

// ---- the frame

void Runtime::Frame(float realSeconds) {
    Time::BeginFrame(realSeconds);
    ChangeScenes();
    RunFirstFrames();
    RunFixedSteps();
    RunStage(Stage::Pointer);
    callbacks.Run(CallbackLists::Frame);
    scheduler.StepRoutines();
    scheduler.StepTasks();
    RunStage(Stage::Paths);
    RunStage(Stage::Animation);
    callbacks.Run(CallbackLists::LateFrame);
    RemoveDestroyed();
    RunStage(Stage::Render);
    callbacks.Run(CallbackLists::Rendered);
    scheduler.StepRendered();
}

void Runtime::RunStage(Stage stage) {
    for (std::size_t i = 0; i < partOrder.size(); ++i) partOrder[i]->OnStage(stage);
}

void Runtime::RunFirstFrames() {
    while (!firstFrames.empty()) {
        std::vector<Component*> now = std::exchange(firstFrames, {});
        std::sort(now.begin(), now.end(), [](const Component* a, const Component* b) {
            const int first = a->DescribedType()->order, second = b->DescribedType()->order;
            return first != second ? first < second : a->serial < b->serial;
        });
        for (Component* component : now) {
            component->waitsForFirstFrame = false;
            if (!component->active) continue;
            component->started = true;
            Call(*component, &Component::OnFirstFrame, "OnFirstFrame");
            if (component->active) callbacks.Switch(*component, true);
        }
    }
}

void Runtime::RunFixedSteps() {
    // A sum of single-precision frames may fall short of the step by a hair.
    constexpr double step = 0.02, tolerance = 1e-6;
    unsteppedTime += Time::Frame();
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
        Log::Error(Describe(component) + ", " + name + ": " + error.what());
    }
}

void Runtime::Registered(Component& component) {
    component.serial = ++registeredComponents;
    component.object->callbacks |= component.DescribedType()->callbacks;
    callbacks.Add(component);
}

void Runtime::Update(Component& component) {
    const auto objectIsActive = [&] { return component.LifeState() == Life::Alive && component.object->IsActive(); };
    if (objectIsActive() && !component.woken) {
        component.woken = true;
        Call(component, &Component::OnWake, "OnWake");
    }
    const bool on = objectIsActive() && component.enabled;
    if (on == component.active) return;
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
        component.waitsForFirstFrame = true;
        firstFrames.push_back(&component);
    }
    Call(component, &Component::OnEnable, "OnEnable");
}

void Runtime::CollectTree(SceneObject& root, std::vector<Component*>& into) {
    Collect(root.components, into);
    for (SceneObject* child : root.children) CollectTree(*child, into);
}

// `scratch` is used as a stack: callbacks come back here.
template <class Do>
void Runtime::ForEachIn(std::span<SceneObject* const> roots, bool inOrder, Do work) {
    const std::size_t start = scratch.size();
    for (SceneObject* root : roots) CollectTree(*root, scratch);
    const std::size_t end = scratch.size();
    if (inOrder && end - start > 1) {
        std::sort(scratch.begin() + static_cast<std::ptrdiff_t>(start), scratch.end(),
                  [](const Component* a, const Component* b) {
                      const int first = a->DescribedType()->order, second = b->DescribedType()->order;
                      return first != second ? first < second : a->serial < b->serial;
                  });
    }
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
    if (!on) AnnounceDisable(roots);
    for (SceneObject* root : roots)
        if (root->activeSelf || !on) root->MarkActivity(on);
    ForEachIn(roots, true, [&](Component& component) {
        if (!component.object->IsActive()) scheduler.StopAllOf(component);
        Update(component);
    });
}

// ---- destruction

void Runtime::End(Component& component) {
    if (component.LifeState() != Life::Alive) return;
    if (component.woken) Call(component, &Component::OnDestroy, "OnDestroy");
    component.SetLife(Life::Destroyed);
}

void Runtime::MarkBeingDestroyed(SceneObject& object) {
    object.beingDestroyed = true;
    for (SceneObject* child : object.children) MarkBeingDestroyed(*child);
}

void Runtime::EndObjects(SceneObject& object) {
    if (object.LifeState() == Life::Alive) object.SetLife(Life::Destroyed);
    for (SceneObject* child : object.children) EndObjects(*child);
}

void Runtime::Destroy(SceneObject& object) {
    SceneObject* const one[] = {&object};
    AnnounceDisable(one);
    if (object.beingDestroyed) return;  // one of the reports did it
    MarkBeingDestroyed(object);
    SetActivity(one, false);
    ForEachIn(one, false, [&](Component& component) { End(component); });
    EndObjects(object);
    destroyedObjects.push_back(&object);
}

void Runtime::Destroy(Component& component) {
    if (component.active) component.SetEnabled(false);
    if (component.LifeState() != Life::Alive) return;
    scheduler.StopAllOf(component);
    End(component);
    destroyedComponents.push_back(&component);
}

void Runtime::RemoveDestroyed() {
    while (!destroyedObjects.empty() || !destroyedComponents.empty()) {
        for (Component* component : std::exchange(destroyedComponents, {})) {
            if (component->LifeState() != Life::Destroyed) continue;
            callbacks.Remove(*component);
            component->SetLife(Life::Removed);
            std::erase(component->object->components, component);
            component->object->removedComponents.push_back(component);
        }
        for (SceneObject* object : std::exchange(destroyedObjects, {}))
            if (object->LifeState() == Life::Destroyed) Remove(*object);
    }
    callbacks.Compact();
    FreeUnheld();
}

void Runtime::Remove(SceneObject& object) {
    object.Detach();
    while (!object.children.empty()) {
        SceneObject* child = object.children.back();
        if (!child->beingDestroyed) Destroy(*child);  // it was put here after the destruction
        Remove(*child);
    }
    Leave(byName, object.name, object);
    Leave(byTag, object.tag, object);
    for (Component* component : object.components) {
        callbacks.Remove(*component);
        component->SetLife(Life::Removed);
    }
    object.SetLife(Life::Removed);
}

void Runtime::FreeUnheld() {
    std::erase_if(unloaded, [](const std::unique_ptr<Scene>& scene) {
        return std::none_of(scene->owned.begin(), scene->owned.end(), [](SceneObject* object) { return object->IsHeld(); });
    });
}

// ---- scenes

Scene::~Scene() {
    for (SceneObject* object : owned) delete object;
}

void Runtime::Unload(Scene& scene) {
    RemoveDestroyed();
    for (std::size_t i = 0; i < partOrder.size(); ++i) partOrder[i]->OnSceneUnloading(scene);
    const std::vector<SceneObject*> roots = scene.roots;
    scene.isRunning = false;
    for (SceneObject* root : roots) MarkBeingDestroyed(*root);
    for (SceneObject* root : roots) root->MarkActivity(false);
    ForEachIn(roots, true, [&](Component& component) {
        scheduler.StopAllOf(component);
        Update(component);
    });
    ForEachIn(roots, true, [&](Component& component) { End(component); });
    for (SceneObject* root : roots) EndObjects(*root);
    while (!scene.roots.empty()) Remove(*scene.roots.back());
    std::erase_if(firstFrames, [](Component* component) { return component->LifeState() != Life::Alive; });
    destroyedObjects.clear();
    destroyedComponents.clear();
}

void Runtime::ChangeScenes() {
    for (const auto& preload : std::vector(preloads)) Advance(*preload);
    std::erase_if(preloads, [](const auto& preload) { return preload->discarded || preload->progress == 1; });
    if (!wantedScene.empty()) Switch(std::exchange(wantedScene, ""));
}

void Runtime::Advance(ScenePreload::State& preload) {
    constexpr float held = 0.9f;
    if (preload.discarded) return;
    if (preload.progress == 0) {
        source->Prepare(preload.sceneName);
        preload.progress = held / 2;
        return;
    }
    preload.progress = held;
    if (!preload.released) return;
    preload.progress = 1;
    wantedScene.clear();
    Switch(preload.sceneName);
}

void Runtime::Switch(const std::string& sceneName) {
    for (const auto& preload : preloads)
        if (preload->progress < 1) preload->discarded = true;
    Unload(*current);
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
    runtime.wantedScene = sceneName;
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
    const auto place = std::upper_bound(objects.begin(), objects.end(), &object, [](const SceneObject* a, const SceneObject* b) {
        return a->Serial() < b->Serial();
    });
    objects.insert(place, &object);
}

void Runtime::Leave(Index& index, const std::string& key, SceneObject& object) {
    const auto entry = index.find(key);
    if (entry != index.end()) std::erase(entry->second, &object);
}

}  // namespace engine
