#pragma once
#include "engine/core/SceneObject.h"
#include "engine/data/Reading.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// Makes scene objects from their authored form, in two steps: `Make` makes objects and components, `Link` reads the
// fields, when everything they can refer to exists.
class TreeReader {
public:
    using TemplateSource = std::function<const Value*(const std::string& name)>;

    TreeReader(ReferenceSource& assets, TemplateSource templates) : assets(assets), templates(std::move(templates)) {}

    // `top` is what "#" means for the references of this file.
    void Make(SceneObject& object, const Value& value, SceneObject* top, const std::string& file);
    void MakeChildren(SceneObject* parent, const Value& children, SceneObject* top, const std::string& file);
    void Link();

    std::vector<std::string> problems;
    std::vector<SceneObject*> toComplete;

private:
    struct Pending {
        Component* component;
        const Value* fields;
        SceneObject* top;
        std::string place;
    };
    // One of a class that a template has brought along (`included`) is changed; any other is new.
    void MakeComponent(SceneObject& object, const Value& value, const std::vector<Component*>& included, SceneObject* top,
                       const std::string& place);
    void ReadPlacement(SceneObject& object, const Value& value, const std::string& place);

    ReferenceSource& assets;
    TemplateSource templates;
    std::vector<Pending> pending;
    int depth = 0;
};

}  // namespace engine
