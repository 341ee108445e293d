#pragma once
#include "engine/core/CallbackLists.h"
#include "engine/core/Scene.h"
#include "engine/core/waiting/Scheduler.h"

#include <memory>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// The places in a frame where the parts of the engine do their work.
enum class Stage { Collisions, Pointer, Paths, Animation, FirstPoses, Render };

// A part of the engine that keeps state for the running game: collisions, paths, animation, picture ...
// It is made when first asked for.
class RuntimePart {
public:
    virtual ~RuntimePart() = default;
    virtual void OnStage(Stage) {}
    virtual void OnSceneUnloading(Scene&) {}
};

// One running game: its scenes and the frame.
//
// A frame: 1 asked-for scene changes; 2 first frames; 3 fixed steps of 0.02 s game time (collision reports, then
// callbacks); 4 pointer events; 5 per-frame callbacks; 6 routines and delayed calls, tasks, path answers and agents;
// 7 animation machines, then first frames and first poses of what has come since 2, so that no picture shows it
// unfinished; 8 late callbacks; 9 removal of destroyed objects; 10 rendering.
class Runtime {
public:
    Runtime();
    ~Runtime();
    Runtime(const Runtime&) = delete;

    static Runtime& Current();

    // Plays what has passed since the last picture, and draws once. Much of a game counts its frames and is made for 60
    // a second, so a slower picture is played as several frames. With a set frame length there is one frame a picture.
    void Frame(float realSeconds);
    int FramesLeft() const { return framesLeft; }  // of this picture, with the running one

    template <class T>
    T& Part() {
        static const std::size_t index = partCount++;
        if (parts.size() <= index) parts.resize(index + 1);
        if (!parts[index]) {
            parts[index] = std::make_unique<T>();
            partOrder.push_back(parts[index].get());
        }
        return static_cast<T&>(*parts[index]);
    }

    Scene& CurrentScene() { return *current; }
    const std::vector<SceneObject*>* ObjectsNamed(const std::string& name) const { return Find(byName, name); }
    const std::vector<SceneObject*>* ObjectsTagged(const std::string& tag) const { return Find(byTag, tag); }
    // The objects with a component that wants to know whether a camera sees them.
    const RefList<SceneObject>& Watchers() const { return watchers; }

private:
    friend class Component;
    friend class Scenes;
    friend class SceneObject;
    friend class Scheduler;
    friend class TreeCopy;
    friend void Destroy(Ref<SceneObject> object);
    friend void Destroy(Ref<Component> component);

    using Index = std::unordered_map<std::string, std::vector<SceneObject*>>;
    static const std::vector<SceneObject*>* Find(const Index& index, const std::string& key);
    static void Enter(Index& index, const std::string& key, SceneObject& object);
    static void Leave(Index& index, const std::string& key, SceneObject& object);

    int CountFrames(float seconds);
    void PlayFrame();
    bool IsLoadDue() const;
    void ChangeScenes();
    void Advance(ScenePreload::State& preload);
    void Want(const std::string& sceneName);  // instead of every other scene on its way
    void Switch(const std::string& sceneName);
    void Unload(Scene& scene);
    void RunFirstFrames();
    void RunFixedSteps();
    void RunStage(Stage stage);
    void RemoveDestroyed();
    void Remove(SceneObject& object);
    void SweepLists();
    void FreeUnheld();

    void Registered(Component& component);
    void Update(Component& component);  // brings it to the state its object and its switch ask for
    static void Call(Component& component, void (Component::*method)(), const char* name);
    static void CollectTree(SceneObject& root, std::vector<Component*>& into);
    template <class Do>
    void ForEachIn(std::span<SceneObject* const> roots, bool inOrder, Do work);
    void AnnounceDisable(std::span<SceneObject* const> roots);  // before a switching off, but not a scene's end
    void SetActivity(std::span<SceneObject* const> roots, bool on);

    void Destroy(SceneObject& object);
    void Destroy(Component& component);
    void End(std::span<SceneObject* const> roots);  // and all below; absent when their last callbacks have come
    static void MarkBeingDestroyed(SceneObject& object);
    static void MarkDestroyed(SceneObject& object);

    static std::size_t partCount;
    std::vector<std::unique_ptr<RuntimePart>> parts;
    std::vector<RuntimePart*> partOrder;

    Scheduler scheduler;
    CallbackLists callbacks;
    std::vector<Component*> firstFrames;
    std::vector<Component*> scratch;  // a stack of component lists that are being worked through
    std::vector<SceneObject*> destroyedObjects;  // in this frame
    std::vector<Component*> destroyedComponents;
    Index byName, byTag;
    RefList<SceneObject> watchers;
    std::vector<std::vector<SceneObject*>*> listsToSweep;  // removed objects stand in them

    std::unique_ptr<Scene> persistent, current;
    std::vector<std::unique_ptr<Scene>> unloaded;  // until no task runs in them
    std::unique_ptr<SceneSource> source;
    std::string wantedScene;
    std::vector<std::shared_ptr<ScenePreload::State>> preloads;
    int framesLeft = 1;
    float owedFrames = 0;
    double unsteppedTime = 0;
};

}  // namespace engine
