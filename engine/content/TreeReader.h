#pragma once
#include "engine/content/Findings.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Reading.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// Makes scene objects from their authored form, in two steps: first objects and components, then `Link` reads
// the fields, when everything they can refer to exists.
class TreeReader {
public:
    using TemplateSource = std::function<const Value*(const std::string& name)>;

    TreeReader(ReferenceSource& assets, TemplateSource templates) : assets(assets), templates(std::move(templates)) {}

    void MakeTemplate(SceneObject& root, const std::string& name);
    // Without a root, its objects become the roots of the scene that is being built.
    void MakeScene(SceneObject* root, const std::string& name, const Value& scene);
    void Link();

    std::vector<std::string> problems;  // one in a template stands here for each inclusion, always in the same words
    Origins origins;
    int inclusions = 0;

private:
    // Where something is authored.
    struct Place {
        std::string_view file;
        std::string path;  // empty at the file's top
        SceneObject* top;  // what "#" means in this file
        Place Below(const std::string& name) const { return {file, path.empty() ? name : path + "/" + name, top}; }
        std::string Text() const;
    };
    struct Pending {
        Component* component;
        const Value* fields;
        SceneObject* top;
        std::string place;
    };
    void Make(SceneObject& object, const Value& value, const Place& place);
    void Include(SceneObject& object, const std::string& name, const Place& place);
    void MakeChildren(SceneObject* parent, const Value::List& children, const Place& place);
    SceneObject* Overridden(const std::vector<SceneObject*>& included, const std::string& name, const Place& place);
    void ReadPlacement(SceneObject& object, const Value& value, const Place& place);
    // One of a class that a template has brought along (`included`) is changed; any other is new.
    void MakeComponent(SceneObject& object, const Value& value, const std::vector<Component*>& included,
                       const Place& place);
    // False when it is left out or, with a problem, of another kind.
    template <class T>
    bool Read(T& into, const Value& map, const char* key, const Place& place);
    const Value::List& ListIn(const Value& map, const char* key, const Place& place);
    void Report(const Place& place, const std::string& text) { problems.push_back(place.Text() + ": " + text); }

    ReferenceSource& assets;
    TemplateSource templates;
    std::vector<Pending> pending;
    std::vector<std::string> open;  // the templates that are being made, the outermost first
};

}  // namespace engine
