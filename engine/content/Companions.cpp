/*
 * Points declared reference fields at components on the same object, and adds a component where
 * none fits. The fields are registered by class beforehand, and `GiveTo` looks them up for the
 * class of each component and for its bases.
 */
#include "engine/content/Companions.h"

#include "engine/core/SceneObject.h"

#include <map>

namespace engine {

static std::multimap<const Type*, const Field*>& All() {
    // Made at first use, because registrations run before `main`, in no fixed order between files.
    static std::multimap<const Type*, const Field*> all;
    return all;
}

static Component& OnObject(SceneObject& object, const Type& type) {
    for (Component* component : object.Components())
        if (component->DescribedType()->IsA(type)) return *component;
    return *object.AddComponent(type);
}

Companions::Companions(const Type& type, std::vector<std::string> fields) {
    for (const std::string& name : fields) All().emplace(&type, type.FindField(name));
}

void Companions::GiveTo(SceneObject& object) {
    // Counted first, and walked by place, because `OnObject` may add components during the loop.
    const std::size_t count = object.Components().size();
    for (std::size_t i = 0; i < count; ++i) {
        Component* component = object.Components()[i];
        for (const Type* type = component->DescribedType(); type; type = type->base)
            for (auto [entry, end] = All().equal_range(type); entry != end; ++entry) {
                const Field& field = *entry->second;
                field.type->SetReference(field.In(component), OnObject(object, *field.type->ReferredType()));
            }
    }
}

}  // namespace engine
