#include "engine/content/TreeReader.h"

#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"

#include <algorithm>

namespace engine {

namespace {

constexpr int deepestInclusion = 16;
constexpr const char* objectKeys[] = {"name",  "tag",    "layer",    "active",   "position",
                                      "scale", "rotation", "components", "children", "template", "complete"};

std::string NameOfTemplate(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// "#Body/Bar" is a place below `top`; without one, below the roots of the scene being built.
class PlaceSource : public ReferenceSource {
public:
    PlaceSource(ReferenceSource& assets, SceneObject* top, Component& component)
        : assets(assets), top(top), component(component) {}

    Object* Find(std::string_view name, bool (*fits)(Object&)) override {
        if (!name.starts_with('#')) return assets.Find(name, fits);
        SceneObject* place = FindPlace(name.substr(1));
        if (!place) return nullptr;
        if (fits(*place)) return place;
        for (Component* candidate : place->Components())
            if (fits(*candidate)) return candidate;
        return nullptr;
    }
    std::string NameOf(Object& object) override { return assets.NameOf(object); }

private:
    SceneObject* FindPlace(std::string_view path) {
        if (top) return path.empty() ? top : top->FindChild(path).Get();
        const std::size_t slash = path.find('/');
        for (SceneObject* root : component.object->InScene()->Roots()) {
            if (root->Name() != path.substr(0, slash)) continue;
            return slash == std::string_view::npos ? root : root->FindChild(path.substr(slash + 1)).Get();
        }
        return nullptr;
    }
    ReferenceSource& assets;
    SceneObject* top;
    Component& component;
};

}  // namespace

void TreeReader::Make(SceneObject& object, const Value& value, SceneObject* top, const std::string& file) {
    const std::string place = file + ": " + (value["name"].Text().empty() ? object.Name() : value["name"].Text());
    const Value::Map* map = value.As<Value::Map>();
    if (!map) {
        problems.push_back(place + ": an object is a map, not " + value.KindName());
        return;
    }
    for (const auto& [key, entry] : *map)
        if (std::find(std::begin(objectKeys), std::end(objectKeys), key) == std::end(objectKeys))
            problems.push_back(place + ": an object has no \"" + key + '"');
    for (const char* key : {"name", "tag", "layer", "template"})
        if (!value[key].IsNull() && !value[key].As<std::string>())
            problems.push_back(place + "." + key + ": is " + value[key].KindName() + ", but must be a text");

    if (const std::string base = value["template"].Text(); !base.empty()) {
        const Value* included = depth < deepestInclusion ? templates(base) : nullptr;
        ++depth;
        if (included) Make(object, *included, &object, "template " + base);
        else problems.push_back(place + ": there is no template \"" + base + "\", or it contains itself");
        --depth;
    }
    ReadPlacement(object, value, place);
    const std::vector<Component*> included = object.Components();
    if (const Value::List* components = value["components"].As<Value::List>())
        for (const Value& component : *components) MakeComponent(object, component, included, top, place);
    else if (!value["components"].IsNull())
        problems.push_back(place + ": components are a list, not " + value["components"].KindName());
    MakeChildren(&object, value["children"], top, file);
    if (value["complete"].Bool()) toComplete.push_back(&object);
}

void TreeReader::MakeChildren(SceneObject* parent, const Value& children, SceneObject* top, const std::string& file) {
    const Value::List* list = children.As<Value::List>();
    if (!list) {
        if (!children.IsNull()) problems.push_back(file + ": children are a list, not " + children.KindName());
        return;
    }
    const int included = parent ? parent->ChildCount() : 0;
    for (const Value& child : *list) {
        const std::string name = child["name"].Text();
        Ref<SceneObject> object;
        for (int i = 0; i < included && !object; ++i)
            if (parent->Child(i)->Name() == name) object = parent->Child(i);
        if (!object) object = SceneObject::Make(name.empty() ? NameOfTemplate(child["template"].Text()) : name, parent);
        Make(*object, child, top, file);
    }
}

void TreeReader::ReadPlacement(SceneObject& object, const Value& value, const std::string& place) {
    if (const std::string name = value["name"].Text(); !name.empty()) object.SetName(name);
    if (const std::string tag = value["tag"].Text(); !tag.empty()) {
        object.SetTag(tag);
        const Value::List* known = Content::Settings()["tags"].As<Value::List>();
        if (known && std::find(known->begin(), known->end(), Value(tag)) == known->end())
            problems.push_back(place + ": settings.json has no tag \"" + tag + '"');
    }
    if (const std::string name = value["layer"].Text(); !name.empty()) {
        const int layer = Layers::Find(name);
        if (layer >= 0) object.layer = layer;
        else problems.push_back(place + ": settings.json has no layer \"" + name + '"');
    }
    const auto read = [&](const char* key, auto fallback, auto set) {
        if (value[key].IsNull()) return;
        if (ReadPlain(fallback, value[key])) set(fallback);
        else problems.push_back(place + "." + key + ": is " + value[key].KindName() + ", but must be " +
                                ExpectedKind(typeid(fallback)));
    };
    read("position", object.LocalPosition(), [&](Vector3 position) { object.SetLocalPosition(position); });
    read("scale", Vector3(1, 1, 1), [&](Vector3 scale) { object.SetLocalScale(scale); });
    read("rotation", 0.0f, [&](float degrees) { object.SetLocalRotation(degrees); });
    read("active", true, [&](bool active) { object.SetActive(active); });
}

void TreeReader::MakeComponent(SceneObject& object, const Value& value, const std::vector<Component*>& included,
                               SceneObject* top, const std::string& place) {
    static const Value noFields = Value::Map();
    const Value::Map* map = value.As<Value::Map>();
    const std::string typeName = map && map->size() == 1 ? map->begin()->first : value.Text();
    const Type* type = Type::Find(typeName);
    if (!type || !type->isComponent || !type->make) {
        problems.push_back(place + ": there is no component \"" + typeName + '"');
        return;
    }
    Component* component = nullptr;
    for (Component* known : included)
        if (known->DescribedType() == type) component = known;
    if (!component) component = object.AddComponent(*type);
    pending.push_back({component, map ? &map->begin()->second : &noFields, top, place + "." + typeName});
}

void TreeReader::Link() {
    for (const Pending& one : std::exchange(pending, {})) {
        PlaceSource places(assets, one.top, *one.component);
        Reading reading(one.place, &places, true);
        const Value::Map* map = one.fields->As<Value::Map>();
        if (map && map->contains("$enabled")) {
            Value fields = *one.fields;
            one.component->SetEnabled(fields["$enabled"].Bool(true));
            fields.Remove("$enabled");
            one.component->DescribedType()->Read(one.component, fields, reading);
        } else {
            one.component->DescribedType()->Read(one.component, *one.fields, reading);
        }
        problems.insert(problems.end(), reading.errors.begin(), reading.errors.end());
    }
}

}  // namespace engine
