/*
 * Runs the registered checks over a tree of objects and turns what they find into lines of text.
 * Static check objects put themselves into one shared registry, which CheckTemplate and CheckScene
 * read later. CheckTemplate first sets the root, the file and the origins that Add and PathOf rely
 * on, then walks the tree. Because `named` outlives a single tree, one Findings has to serve all
 * the files of a run.
 */
#include "engine/content/Findings.h"

#include "engine/data/Event.h"

namespace engine {

namespace {

struct Checks {
    std::unordered_map<const Type*, std::vector<std::function<void(const Component&, Findings&)>>> ofComponents;
    std::vector<void (*)(const SceneObject&, Findings&)> ofScenes;
};

// Made at first use, since static checks in other .cpp files may register before the statics of
// this one exist.
Checks& TheChecks() {
    static Checks checks;
    return checks;
}

void CheckEvents(const Component& component, Findings& findings) {
    for (const Field& field : component.DescribedType()->fields) {
        if (field.type != &FieldTypeOf<Event>()) continue;
        for (const std::string& problem : static_cast<const Event*>(field.In(&component))->Problems())
            findings.Add(component, field.name + ": " + problem);
    }
}

}  // namespace

void Findings::Add(const Component& component, const std::string& text) {
    const std::string* outermost = nullptr;
    for (const auto& [known, place] : *origins) {
        if (known != &component) continue;
        // The same text at any origin of this component was already reported there, so an
        // including file stays silent.
        if (named.contains({place, text})) return;
        outermost = &place;
    }
    // The last match is the outermost place, as origins run from the inside out. Without an origin
    // nothing is remembered.
    if (outermost) named.emplace(*outermost, text);
    Add(PathOf(*component.object) + "." + component.DescribedType()->name + ": " + text);
}

void Findings::Add(const std::string& text) { problems.push_back(file + ": " + text); }

void Findings::CheckTemplate(const SceneObject& newRoot, const std::string& newFile, const Origins& newOrigins) {
    root = &newRoot;
    file = newFile;
    origins = &newOrigins;
    CheckComponents(*root);
}

void Findings::CheckScene(const SceneObject& scene, const std::string& newFile, const Origins& newOrigins) {
    CheckTemplate(scene, newFile, newOrigins);
    for (const auto check : TheChecks().ofScenes) check(scene, *this);
}

void Findings::CheckComponents(const SceneObject& object) {
    for (const Component* component : object.Components()) {
        CheckEvents(*component, *this);
        // Climbing the base classes lets a check for a base class see components of derived ones.
        for (const Type* type = component->DescribedType(); type; type = type->base)
            for (const auto& check : TheChecks().ofComponents[type]) check(*component, *this);
    }
    for (const Ref<SceneObject> child : object.Children()) CheckComponents(*child);
}

std::string Findings::PathOf(const SceneObject& object) const {
    const SceneObject* parent = object.Parent().Get();
    // Stops below the root: for Bar in Body in the root this gives "Body/Bar".
    return !parent || parent == root ? object.Name() : PathOf(*parent) + "/" + object.Name();
}

SceneCheck::SceneCheck(void (*check)(const SceneObject&, Findings&)) { TheChecks().ofScenes.push_back(check); }

void AddComponentCheck(const Type& type, std::function<void(const Component&, Findings&)> check) {
    TheChecks().ofComponents[&type].push_back(std::move(check));
}

}  // namespace engine
