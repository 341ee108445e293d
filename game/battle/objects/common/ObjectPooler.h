#pragma once
#include "game/battle/Common.h"

#include <set>

namespace GVLEngine {

struct ObjectPoolItem {
    Ref<SceneObject> objectToPool;  // its tag is the key
    int amountToPool = 0;           // copies made at the start
    bool shouldExpand = false;      // one more whenever none is idle
    DESCRIBED
};

// Copies of templates that are used again and again. An inactive copy is idle: whoever takes one places and activates
// it, and gives it back by deactivating it.
class ObjectPool : public Component {
public:
    static constexpr int order = -100;  // filled before others need it

    std::vector<ObjectPoolItem> itemsToPool;
    std::vector<Ref<SceneObject>> pooledObjects;
    Ref<SceneObject> dynamic;  // the parent of all copies

    void OnFirstFrame() override;
    DESCRIBED

protected:
    virtual const char* ParentName() const = 0;
    virtual void Prepare(SceneObject&) {}  // each time before it is handed out
    Ref<SceneObject> Take(const std::string& tag);

private:
    Ref<SceneObject> Add(const ObjectPoolItem& item);

    std::set<std::string> unknownTags;  // that the log has told of
};

// Bullets and effects.
class ObjectPooler : public ObjectPool {
public:
    static Ref<ObjectPooler> SharedInstance;

    void OnWake() override;
    Ref<SceneObject> GetPooledObject(const std::string& tag) { return Take(tag); }
    DESCRIBED

protected:
    const char* ParentName() const override { return "_Dynamic"; }
};

// Floating texts.
class UIMessagePooler : public ObjectPool {
public:
    static Ref<UIMessagePooler> SharedInstance;

    void OnWake() override;
    Ref<SceneObject> GetPooledMessage(const std::string& tag) { return Take(tag); }
    DESCRIBED

protected:
    const char* ParentName() const override { return "UIMessages"; }
    void Prepare(SceneObject& message) override;
};

// Flashes of the whole screen.
class UIFlashManager : public ObjectPool {
public:
    static Ref<UIFlashManager> SharedInstance;

    void OnWake() override;
    Ref<SceneObject> GetPooledObject(const std::string& tag) { return Take(tag); }
    DESCRIBED

protected:
    const char* ParentName() const override { return "FlashTransform"; }
    void Prepare(SceneObject& flash) override;
};

}  // namespace GVLEngine
