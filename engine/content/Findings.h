#pragma once
#include "engine/core/SceneObject.h"

#include <functional>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// The places in files that say something about components; of each component's, the innermost template comes first.
using Origins = std::vector<std::pair<const Component*, std::string>>;

// Takes the mistakes that checks find in templates and scenes, and puts file and path before each. One that a template
// brings along is named for that template alone, however many include it.
class Findings {
public:
    void Add(const Component& component, const std::string& text);
    void Add(const std::string& text);  // about the scene as a whole

    // For `Content::Check`, which looks at included templates before those that include them.
    explicit Findings(std::vector<std::string>& problems) : problems(problems) {}
    void CheckTemplate(const SceneObject& root, const std::string& file, const Origins& origins);
    void CheckScene(const SceneObject& root, const std::string& file, const Origins& origins);

private:
    void CheckComponents(const SceneObject& object);
    std::string PathOf(const SceneObject& object) const;

    std::vector<std::string>& problems;
    std::set<std::pair<std::string, std::string>> named;  // origin and text
    const SceneObject* root = nullptr;
    const Origins* origins = nullptr;
    std::string file;
};

// Checks are static objects in the .cpp they belong to. They see the trees as authored: linked, but nothing is
// active or has woken.

// For each component of a class, or of one derived from it, in every template and scene:
//     const ComponentCheck<Door> doorsOpen([](const Door& door, Findings& findings) {
//         if (!door.lock) findings.Add(door, "it has no lock");
//     });
template <class T>
struct ComponentCheck {
    explicit ComponentCheck(void (*check)(const T&, Findings&));
};

// For what only a whole scene can tell. Its objects are the children of `scene`.
struct SceneCheck {
    explicit SceneCheck(void (*check)(const SceneObject& scene, Findings&));
};

void AddComponentCheck(const Type& type, std::function<void(const Component&, Findings&)> check);

template <class T>
ComponentCheck<T>::ComponentCheck(void (*check)(const T&, Findings&)) {
    AddComponentCheck(DescriptionOf<T>(), [check](const Component& component, Findings& findings) {
        check(static_cast<const T&>(component), findings);
    });
}

}  // namespace engine
