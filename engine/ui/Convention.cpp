#include "engine/ui/Convention.h"

#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FormLayout.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"

#include <algorithm>

namespace engine {

namespace {

bool IsOwn(const Type& type) { return !type.fullName.starts_with("engine::"); }
bool IsWidget(const Type& type) { return type.IsA(Element::Description()) || type.IsA(RectPlace::Description()); }

bool NamesTemplate(std::string_view field) {
    std::string name(field);
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
    return name.find("prefab") != std::string::npos || name.find("template") != std::string::npos;
}

// "claimBtnGO": code shows and hides it as a plain object.
bool NamesButton(std::string_view field) {
    const std::string words = InWords(field);
    for (const char* end : {" btn", " button", " btn GO", " button GO"})
        if (words.ends_with(end)) return true;
    return false;
}

Component* ComponentOf(SceneObject& object, const Type& type) {
    for (Component* component : object.Components())
        if (component->LifeState() == Life::Alive && component->DescribedType()->IsA(type)) return component;
    return nullptr;
}

Component* FindBelow(SceneObject& root, const Type& type) {
    if (Component* found = ComponentOf(root, type)) return found;
    for (int i = 0; i < root.ChildCount(); ++i)
        if (Ref<SceneObject> child = root.Child(i))
            if (Component* found = FindBelow(*child, type)) return found;
    return nullptr;
}

// "contentTr", "cardListTransform": code fills it with copies of a template.
bool HoldsList(std::string_view field) {
    const std::string caption = CaptionOf(field);
    if (caption == "Content" || caption == "M content") return true;
    for (const char* end : {" list", " cards", " rows", " slots"})
        if (caption.ends_with(end)) return true;
    return false;
}

// "Claim" for "Claim", "ClickClaim" and "OnClickClaimBtn".
std::string ActionOf(std::string_view operation) {
    const std::string caption = CaptionOf(operation);
    for (const std::string_view start : {"On click ", "Click "})
        if (caption.starts_with(start)) return InWords(caption.substr(start.size()));
    return caption;
}

bool LeadsBack(std::string_view label) {
    for (const char* word : {"Close", "Back", "Cancel", "No", "Exit", "Hide", "Leave"})
        if (label.starts_with(word)) return true;
    return false;
}

// Shown until the code behind the window sets a picture.
Picture& Placeholder() {
    static const std::unique_ptr<Picture> picture = [] {
        std::unique_ptr<Picture> made(static_cast<Picture*>(Picture::Description().Make()));
        made->recordName = "Placeholder";
        PictureShape frame, sun, hill;
        frame.box = {-46, -46, 92, 92};
        frame.corner = 14;
        frame.colour = Theme::paperShade;
        sun.circle = {16, 16, 11};
        sun.colour = Theme::accent;
        hill.polygon = {{-36, -30}, {-10, 12}, {8, -10}, {18, 0}, {38, -30}};
        hill.corner = 4;
        hill.colour = Theme::calm;
        made->shapes = {frame, sun, hill};
        return made;
    }();
    return *picture;
}

class Completion {
public:
    explicit Completion(SceneObject& root) : root(root) {}

    void Complete(SceneObject& object, int depth = 0) {
        constexpr int deepest = 4;
        if (depth > deepest) return;
        const std::vector<Component*> components = object.Components();
        for (Component* component : components)
            if (IsOwn(*component->DescribedType())) FillReferences(object, *component, depth);
        for (Component* component : components)
            if (IsOwn(*component->DescribedType())) AddControls(object, *component);
        LayOut(object, depth);
        AddMachine(object, components);
    }

private:
    void FillReferences(SceneObject& object, Component& component, int depth) {
        std::vector<Component*> taken;  // two references of one component mean two things
        std::vector<const Field*> lists;
        for (const Field& field : component.DescribedType()->fields) {
            void* reference = field.In(&component);
            if (!field.type->IsEmptyReference(reference) || NamesTemplate(field.name)) continue;
            const bool isPlace = field.type == &FieldTypeOf<Ref<SceneObject>>() || field.type->ReferredType() == &RectPlace::Description();
            if (isPlace && HoldsList(field.name) && !object.FindChild(field.name)) {
                lists.push_back(&field);
                continue;
            }
            if (field.type == &FieldTypeOf<Ref<SceneObject>>()) {
                SceneObject& child = Child(object, field.name);
                if (!child.Get<Element>()) Dress(child);
                field.type->SetReference(reference, child);
                continue;
            }
            const Type* type = field.type->ReferredType();
            if (!type || !type->isComponent || !type->make) continue;
            if (component.DescribedType()->IsA(*type)) continue;  // another one of its kind: a leader, the next in a row
            taken.push_back(Fitting(object, field.name, *type, taken, depth));
            field.type->SetReference(reference, *taken.back());
        }
        for (const Field* field : lists) {
            const Ref<RectPlace> list = ListIn(ViewFor(object, field->name, taken));
            const bool isObject = field->type == &FieldTypeOf<Ref<SceneObject>>();
            field->type->SetReference(field->In(&component), isObject ? static_cast<Object&>(*list->object) : *list);
        }
    }

    // Gives an object that code only knows as such the look its name promises.
    static void Dress(SceneObject& object) {
        const std::string caption = CaptionOf(object.Name());
        if (NamesButton(object.Name())) {
            Prepare(*object.Add<Button>(), caption);
        } else if (caption == "Progress" || caption.ends_with(" bar")) {  // its horizontal scale is the share done
            const Ref<ProgressBar> bar = object.Add<ProgressBar>();
            bar->value = 1;
            Prepare(*bar, caption);
            bar->Place()->pivot = {0, 0.5f};
        }
    }

    // The scroll view that the component refers to, or a new one.
    static ScrollView& ViewFor(SceneObject& object, const std::string& name, const std::vector<Component*>& known) {
        for (Component* component : known)
            if (auto* view = dynamic_cast<ScrollView*>(component); view && !view->content) return *view;
        const Ref<ScrollView> view = Child(object, name).Add<ScrollView>();
        Prepare(*view, CaptionOf(name));
        return *view;
    }

    static Ref<RectPlace> ListIn(ScrollView& view) {
        const Ref<VerticalLayout> rows = SceneObject::Make("Content", view.object)->Add<VerticalLayout>();
        rows->fillAcross = rows->fit = true;
        rows->spacing = Theme::gap;
        rows->padding = {Theme::line, Theme::line};
        const Ref<RectPlace> place = rows->Place();
        place->anchorMin = {0, 1};
        place->anchorMax = place->pivot = {1, 1};
        place->size = {0, 0};
        view.content = place;
        view.horizontal = false;
        return place;
    }

    Component* Fitting(SceneObject& object, const std::string& name, const Type& type, const std::vector<Component*>& taken,
                       int depth) {
        if (type.IsA(AnimationMachine::Description())) {
            Component* machine = ComponentOf(object, type);
            return machine ? machine : object.AddComponent(type);
        }
        if (!IsWidget(type) && !object.FindChild(name))
            if (Component* known = FindBelow(root, type); known && std::find(taken.begin(), taken.end(), known) == taken.end())
                return known;
        SceneObject& child = Child(object, name);
        if (Component* known = ComponentOf(child, type)) return known;
        Component* made = child.AddComponent(type);
        Prepare(*made, CaptionOf(name));
        if (IsOwn(type)) Complete(child, depth + 1);
        return made;
    }

    static SceneObject& Child(SceneObject& object, const std::string& name) {
        const Ref<SceneObject> known = object.FindChild(name);
        return known ? *known : *SceneObject::Make(name, &object);
    }

    static void Prepare(Component& made, const std::string& caption) {
        if (auto* button = dynamic_cast<Button*>(&made)) {
            button->label = caption;
            if (LeadsBack(button->label)) button->colour = Theme::paperShade;
        }
        if (auto* image = dynamic_cast<Image*>(&made)) image->picture = &Placeholder();
        if (auto* toggle = dynamic_cast<Toggle*>(&made)) toggle->label = caption;
        if (auto* text = dynamic_cast<Text*>(&made)) {
            text->align = Align::Start;
            text->fit = true;
        }
        const float height = dynamic_cast<ScrollView*>(&made) ? 260 : dynamic_cast<Image*>(&made) ? 72 : 52;
        if (auto* element = dynamic_cast<Element*>(&made)) element->Place()->size = {200, height};
    }

    void AddControls(SceneObject& object, Component& component) {
        for (const Type* type = component.DescribedType(); type; type = type->base)
            for (const Operation& operation : type->operations)
                if (operation.use == OperationUse::Control) AddControl(object, operation);
    }

    static void AddControl(SceneObject& object, const Operation& operation) {
        const Event::Binding binding{&object, operation.name, {}};
        if (Ref<Button> button = ButtonFor(object, operation.name)) {
            if (button->onClick.IsEmpty()) button->onClick.bindings.push_back(binding);
            return;
        }
        if (object.FindChild(operation.name)) return;  // authored
        SceneObject& child = Child(object, operation.name);
        const auto add = [&]<class Widget>(Event Widget::*event) {
            const Ref<Widget> widget = child.Add<Widget>();
            Prepare(*widget, ActionOf(operation.name));
            ((*widget).*event).bindings.push_back(binding);
            return widget;
        };
        switch (operation.argument) {
            case ArgumentKind::Bool: add(&Toggle::onChange); break;
            case ArgumentKind::Text: add(&TextInput::onEnter); break;
            case ArgumentKind::Number: {
                const Ref<Slider> slider = add(&Slider::onChange);
                slider->max = 10;
                slider->wholeNumbers = true;
                break;
            }
            default: add(&Button::onClick);
        }
    }

    // A child that says the same: "closeBtn" for Close.
    static Ref<Button> ButtonFor(SceneObject& object, const std::string& operation) {
        for (int i = 0; i < object.ChildCount(); ++i)
            if (Ref<SceneObject> child = object.Child(i))
                if (Ref<Button> button = child->Get<Button>(); button && CaptionOf(child->Name()) == ActionOf(operation))
                    return button;
        return {};
    }

    static void AddMachine(SceneObject& object, const std::vector<Component*>& components) {
        bool waitsForClips = false;
        for (const Component* component : components)
            for (const char* event : {"Opened", "Closed"})
                waitsForClips |= component->DescribedType()->FindOperation(event) != nullptr;
        Ref<AnimationMachine> machine = object.Get<AnimationMachine>();
        if (!machine && waitsForClips) machine = object.Add<AnimationMachine>();
        if (!machine || machine->graph) return;
        const Ref<Panel> panel = object.Get<Panel>();
        machine->graph = AnimationGraph::StandardWindow(static_cast<bool>(panel));
        if (panel) panel->alpha = 0;
    }

    void LayOut(SceneObject& object, int depth) {
        bool hasWidgets = false;
        for (int i = 0; i < object.ChildCount(); ++i) hasWidgets |= object.Child(i)->Get<Element>() != nullptr;
        if (!hasWidgets || object.Get<LayoutGroup>()) return;
        for (int i = 0; i < object.ChildCount(); ++i)
            if (Ref<SceneObject> child = object.Child(i); !child->Get<RectPlace>()) child->Add<RectPlace>()->size = {200, 40};
        const bool isAuthored = object.Get<RectPlace>() || object.Get<Canvas>();
        if (!object.Get<RectPlace>()) object.Add<RectPlace>();
        if (depth == 0 && !object.Get<Panel>() && !object.Get<Image>()) object.Add<Panel>()->title = CaptionOf(object.Name());
        object.Add<FormLayout>()->fit = !isAuthored;
    }

    SceneObject& root;
};

struct Registration {
    Registration() { Content::complete = &CompleteByConvention; }
} registration;

}  // namespace

void CompleteByConvention(SceneObject& object) { Completion(object).Complete(object); }

}  // namespace engine
