/*
 * Builds objects from authored templates and scenes in two steps. Make creates objects and
 * components, applying an included template to the same object before the object's own entries, so
 * that these override it. The fields of components wait in `pending` until Link reads them, when
 * every object they may refer to exists. The waiting entries point into the authored values, which
 * must therefore stay in place until Link is done. Mistakes go to `problems`, and reading
 * continues with what is left.
 */
#include "engine/content/TreeReader.h"

#include "engine/content/Companions.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

namespace engine {

namespace {

// Make reports any other key, so a new one has to be added here as well as read.
constexpr const char* objectKeys[] = {"name",  "tag",      "layer",      "active",   "position",
                                      "scale", "rotation", "components", "children", "template"};

// Without a slash rfind gives npos, and adding 1 wraps it to 0, so the whole text is returned.
std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// Returns a copy, because the object may get more children while the caller still uses the list.
std::vector<SceneObject*> ChildrenOf(const SceneObject& object) {
    const std::span children = object.ChildrenInPlace();
    return {children.begin(), children.end()};
}

// The letter is taken as unsigned char because std::tolower is undefined for negative values.
bool SameButForCase(const std::string& a, const std::string& b) {
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

// "#Body/Bar" is a place below `top`; without one, below the roots of the scene being built.
class PlaceSource : public ReferenceSource {
public:
    PlaceSource(ReferenceSource& assets, SceneObject* top, Component& component)
        : assets(assets), top(top), component(component) {}

    // Set after construction, since Reading itself needs this source first. It must be set before
    // Find meets an ambiguous place.
    Reading* reading = nullptr;

    // At each place the object itself is tried before its components. An ambiguous name is
    // reported, yet the first fit is still returned.
    Object* Find(std::string_view name, bool (*fits)(Object&)) override {
        if (!name.starts_with('#')) return assets.Find(name, fits);
        std::vector<SceneObject*> places;
        if (top && name == "#") places.push_back(top);
        else Collect(top ? top->ChildrenInPlace() : component.object->InScene()->Roots(), name.substr(1), places);
        if (places.size() > 1) reading->Error("several objects are called \"" + std::string(name) + '"');
        for (SceneObject* place : places) {
            if (fits(*place)) return place;
            for (Component* candidate : place->Components())
                if (fits(*candidate)) return candidate;
        }
        return nullptr;
    }
    std::string NameOf(Object& object) override { return assets.NameOf(object); }

private:
    // Follows every object of a matching name, not just the first. For "Body/Bar", two objects
    // called Body that each have a Bar give two places, which Find reports.
    static void Collect(std::span<SceneObject* const> among, std::string_view path, std::vector<SceneObject*>& into) {
        const std::size_t slash = path.find('/');
        for (SceneObject* object : among) {
            if (object->Name() != path.substr(0, slash)) continue;
            if (slash == std::string_view::npos) into.push_back(object);
            else Collect(object->ChildrenInPlace(), path.substr(slash + 1), into);
        }
    }
    ReferenceSource& assets;
    SceneObject* top;
    Component& component;
};

// In the same words at whichever of its templates the circle was entered.
std::string DescribeCircle(std::vector<std::string> circle) {
    // {"b", "c", "a"} becomes {"a", "b", "c"}, which reads: templates/a: contains itself, through
    // "b", "c".
    std::ranges::rotate(circle, std::ranges::min_element(circle));
    std::string text = "templates/" + circle.front() + ": contains itself";
    for (std::size_t i = 1; i < circle.size(); ++i) text += (i == 1 ? ", through \"" : ", \"") + circle[i] + '"';
    return text;
}

}  // namespace

std::string TreeReader::Place::Text() const {
    // The root of a file has an empty path, so the last part of the file name stands in for it:
    // "templates/heroes/Ziro: Ziro".
    return fmt::format("{}: {}", file, path.empty() ? file.substr(file.rfind('/') + 1) : path);
}

// False for a missing entry as well as for one of the wrong kind, but only the latter is reported.
// Callers then leave the object as it is, which keeps what a template has set.
template <class T>
bool TreeReader::Read(T& into, const Value& map, const char* key, const Place& place) {
    const Value& value = map[key];
    if (value.IsNull()) return false;
    if (ReadPlain(into, value)) return true;
    problems.push_back(place.Text() + "." + key + ": is " + value.KindName() + ", but must be " +
                       ExpectedKind(typeid(T)));
    return false;
}

const Value::List& TreeReader::ListIn(const Value& map, const char* key, const Place& place) {
    // Static because a reference to it is returned.
    static const Value::List none;
    if (const Value::List* list = map[key].As<Value::List>()) return *list;
    if (!map[key].IsNull()) Report(place, std::string(key) + " are a list, not " + map[key].KindName());
    return none;
}

// Goes through Include so that the template itself is in `open`, and a circle back to it is
// noticed.
void TreeReader::MakeTemplate(SceneObject& root, const std::string& name) { Include(root, name, {}); }

void TreeReader::MakeScene(SceneObject* root, const std::string& name, const Value& scene) {
    const std::string file = "scenes/" + name;
    const Place place{file, "", root};
    if (scene["objects"].IsNull()) return problems.push_back(file + R"(: a scene is {"objects": [...]})");
    for (const auto& [key, entry] : *scene.As<Value::Map>())
        if (key != "objects") problems.push_back(file + ": a scene has no \"" + key + '"');
    MakeChildren(root, ListIn(scene, "objects", place), place);
}

void TreeReader::Make(SceneObject& object, const Value& value, const Place& place) {
    const Value::Map* map = value.As<Value::Map>();
    if (!map) return Report(place, std::string("an object is a map, not ") + value.KindName());
    for (const auto& [key, entry] : *map)
        if (std::find(std::begin(objectKeys), std::end(objectKeys), key) == std::end(objectKeys))
            Report(place, "an object has no \"" + key + '"');

    // The template comes first; everything below then changes or adds to what it made.
    if (std::string base; Read(base, value, "template", place)) Include(object, base, place);
    ReadPlacement(object, value, place);
    // Taken between the template and the object's own components, so only the template's can be
    // overridden. Two entries of one class in the same list thus make two components if the
    // template has none.
    const std::vector<Component*> included = object.Components();
    for (const Value& component : ListIn(value, "components", place)) MakeComponent(object, component, included, place);
    Companions::GiveTo(object);
    MakeChildren(&object, ListIn(value, "children", place), place);
}

void TreeReader::Include(SceneObject& object, const std::string& name, const Place& place) {
    const Value* value = templates(name);
    if (!value) return Report(place, "there is no template \"" + name + '"');
    if (value->IsNull()) return;  // its file could not be read, which has been said
    // `open` holds the templates being entered right now. Only the part from the first occurrence
    // is the circle: with {"x", "a", "b"} open, including "a" again describes {"a", "b"}.
    if (const auto again = std::ranges::find(open, name); again != open.end())
        return problems.push_back(DescribeCircle({again, open.end()}));
    ++inclusions;
    open.push_back(name);
    const std::string file = "templates/" + name;
    // The place starts anew with this object as top, so "#" references in the template are looked
    // up below its own root, wherever it is included.
    Make(object, *value, {file, "", &object});
    // Lets the same template be included again beside this one, which is no circle.
    open.pop_back();
}

void TreeReader::MakeChildren(SceneObject* parent, const Value::List& children, const Place& place) {
    // Listed before any child is added, so children of this list cannot override one another. A
    // null parent, as for the roots of a scene, has nothing to override.
    const std::vector<SceneObject*> included = parent ? ChildrenOf(*parent) : std::vector<SceneObject*>();
    for (std::size_t i = 0; i < children.size(); ++i) {
        const Value& child = children[i];
        const std::string name = child["name"].Text();
        // A child without a name is called after its template, "Ziro" for "heroes/Ziro", but is
        // always a new object: overriding takes an explicit name. With neither, messages use the
        // index, such as "[2]".
        const std::string firstName = name.empty() ? LastPart(child["template"].Text()) : name;
        const Place below = place.Below(firstName.empty() ? "[" + std::to_string(i) + "]" : firstName);
        SceneObject* object = name.empty() ? nullptr : Overridden(included, name, below);
        Make(object ? *object : *SceneObject::Make(firstName, parent), child, below);
    }
}

SceneObject* TreeReader::Overridden(const std::vector<SceneObject*>& included, const std::string& name,
                                    const Place& place) {
    const auto namesakes = std::ranges::count(included, name, &SceneObject::Name);
    if (namesakes > 1) Report(place, "the template has several children of this name");
    // Of several namesakes the first is changed, besides the report.
    if (namesakes > 0) return *std::ranges::find(included, name, &SceneObject::Name);
    // A name that differs only in case is reported, and a new child is still made.
    for (const SceneObject* child : included)
        if (SameButForCase(child->Name(), name)) Report(place, "the template calls it \"" + child->Name() + '"');
    return nullptr;
}

// Entries that are left out change nothing, so values from a template remain. Empty texts for
// name, tag and layer count as left out.
void TreeReader::ReadPlacement(SceneObject& object, const Value& value, const Place& place) {
    if (std::string name; Read(name, value, "name", place) && !name.empty()) object.SetName(name);
    if (std::string tag; Read(tag, value, "tag", place) && !tag.empty()) {
        object.SetTag(tag);
        if (Content::Lacks("tags", tag)) Report(place, "settings.json has no tag \"" + tag + '"');
    }
    if (std::string layer; Read(layer, value, "layer", place) && !layer.empty()) {
        // A negative result becomes 0, so that the object still has a valid index as its layer.
        object.layer = std::max(Layers::Find(layer), 0);
        if (Content::Lacks("layers", layer)) Report(place, "settings.json has no layer \"" + layer + '"');
    }
    if (Vector3 position = object.LocalPosition(); Read(position, value, "position", place))
        object.SetLocalPosition(position);
    if (Vector3 scale(1, 1, 1); Read(scale, value, "scale", place)) object.SetLocalScale(scale);
    if (float degrees = 0; Read(degrees, value, "rotation", place)) object.SetLocalRotation(degrees);
    if (bool active = true; Read(active, value, "active", place)) object.SetActive(active);
}

void TreeReader::MakeComponent(SceneObject& object, const Value& value, const std::vector<Component*>& included,
                               const Place& place) {
    // Static because `pending` keeps a pointer to it until Link.
    static const Value noFields = Value::Map();
    const Value::Map* map = value.As<Value::Map>();
    if (map ? map->size() != 1 : !value.As<std::string>())
        return Report(place, R"(a component is "Class" or {"Class": {fields}})");
    const std::string& typeName = map ? map->begin()->first : *value.As<std::string>();
    const Type* type = Type::Find(typeName);
    if (!type || !type->isComponent || !type->make) return Report(place, "there is no component \"" + typeName + '"');
    Component* component = nullptr;
    // Compares the exact class; a derived one does not count. If the template has several of the
    // class, the last is changed.
    for (Component* known : included)
        if (known->DescribedType() == type) component = known;
    if (!component) component = object.AddComponent(*type);
    // Entries of a template are queued before those of the object including it. Link keeps this
    // order, so the outer fields are read last and win, and `origins` lists the innermost template
    // first, as Findings needs.
    pending.push_back({component, map ? &map->begin()->second : &noFields, place.top, place.Text() + "." + typeName});
}

void TreeReader::Link() {
    // Empties `pending` first, so a later call does not read these entries again.
    for (Pending& one : std::exchange(pending, {})) {
        PlaceSource places(assets, one.top, *one.component);
        Reading reading(one.place, &places, true);
        places.reading = &reading;
        const Value::Map* map = one.fields->As<Value::Map>();
        // "$enabled" is not a field of the class, so it is handled here and taken out of a copy;
        // the authored value stays whole for other uses.
        if (map && map->contains("$enabled")) {
            Value fields = *one.fields;
            const Value& on = fields["$enabled"];
            if (const bool* known = on.As<bool>()) one.component->SetEnabled(*known);
            else problems.push_back(one.place + ".$enabled: is " + on.KindName() + ", but must be true or false");
            // `on` refers into `fields`, so this must follow its last use.
            fields.Remove("$enabled");
            one.component->DescribedType()->Read(one.component, fields, reading);
        } else {
            one.component->DescribedType()->Read(one.component, *one.fields, reading);
        }
        problems.insert(problems.end(), reading.errors.begin(), reading.errors.end());
        // Moves the place away, so it has to come after everything that names it in a message.
        origins.emplace_back(one.component, std::move(one.place));
    }
}

}  // namespace engine
