#pragma once
#include "engine/core/SceneObject.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// The objects that come and go together.
class Scene {
public:
    explicit Scene(std::string name) : name(std::move(name)) {}
    Scene(const Scene&) = delete;
    ~Scene();

    const std::string name;
    const std::vector<SceneObject*>& Roots() const { return roots; }
    // Lives until the scene ends.
    void Own(std::unique_ptr<Object> object) { others.push_back(std::move(object)); }

private:
    friend class Runtime;
    friend class SceneObject;
    friend class TreeCopy;
    bool isRunning = false;  // before, its objects are made but none wakes
    std::vector<SceneObject*> roots;
    std::vector<SceneObject*> owned;  // all ever made here, also the removed ones
    std::vector<std::unique_ptr<Object>> others;
};

// Knows the scenes that can be loaded.
class SceneSource {
public:
    virtual ~SceneSource() = default;
    virtual bool Has(const std::string& sceneName) = 0;
    // Reads what `Build` will need; called first for a preloaded scene.
    virtual void Prepare(const std::string& sceneName) = 0;
    // Makes the objects of the scene; none wakes before all are there.
    virtual void Build(const std::string& sceneName, Scene& scene) = 0;
};

// A scene on its way. Held, its progress stops at exactly 0.9f.
class ScenePreload {
public:
    struct State {
        std::string sceneName;
        float progress = 0;
        bool released = false, discarded = false;
    };
    ScenePreload() = default;
    explicit ScenePreload(std::shared_ptr<State> state) : state(std::move(state)) {}

    float Progress() const { return state && !state->discarded ? state->progress : 0; }
    // Lets the scene start as soon as it is ready. Does nothing when another scene was loaded meanwhile.
    void Release() {
        if (state) state->released = true;
    }

private:
    std::shared_ptr<State> state;
};

class Scenes {
public:
    // The change happens at the beginning of the next frame. An unknown name is logged, and nothing happens.
    static void Load(const std::string& sceneName);
    static ScenePreload Preload(const std::string& sceneName);
    static const std::string& CurrentName();
    static void SetSource(std::unique_ptr<SceneSource> source);
};

}  // namespace engine
