/*
 * Completes an object whose behaviours refer to things nobody has authored, going by the names and
 * types of their fields and operations. Completion first fills empty references with objects it
 * finds or makes, then gives each control operation a widget whose event calls it, then lays the
 * widgets out and at last sees to the animation machine. The order matters, since each step uses
 * what the one before has made. What the author has set or placed is kept, and is noted before the
 * first change. A behaviour made on the way is completed in the same manner, down to a fixed
 * depth. Content calls all this through a hook set at program start.
 */
#include "engine/ui/Convention.h"

#include "engine/animation/AnimationGraph.h"
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/FormLayout.h"

#include <algorithm>
#include <cctype>

namespace engine {

namespace {

// Types outside the engine's namespace are the game's own behaviours; their references and
// operations are the ones that get completed.
bool IsOwn(const Type& type) { return !type.fullName.starts_with("engine::"); }
bool IsWidget(const Type& type) { return type.IsA(Element::Description()) || type.IsA(RectPlace::Description()); }

// A field such as "cardPrefab" or "rowTemplate" stays empty in FillReferences, where an object
// made up for it would pass for an authored template. The characters go through unsigned char
// because tolower is undefined for negative values.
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

// Passes over components that are no longer alive, so that no reference is set to one on its way
// out.
Component* ComponentOf(SceneObject& object, const Type& type) {
    for (Component* component : object.Components())
        if (component->LifeState() == Life::Alive && component->DescribedType()->IsA(type)) return component;
    return nullptr;
}

// Looks at the root first and then goes down branch by branch. Unlike FindPart it also enters what
// stands below other behaviours, so it can reach the whole tree.
Component* FindBelow(SceneObject& root, const Type& type) {
    if (Component* found = ComponentOf(root, type)) return found;
    for (const Ref<SceneObject> child : root.Children())
        if (Component* found = FindBelow(*child, type)) return found;
    return nullptr;
}

bool HasOwnComponent(const SceneObject& object) {
    return std::ranges::any_of(object.Components(), [](const Component* one) { return IsOwn(*one->DescribedType()); });
}

// The nearest one below the object. What stands below another behaviour is that one's.
template <class Fits>
Ref<SceneObject> FindPart(const SceneObject& object, Fits fits) {
    // Direct children are tried before anything deeper. A child with a behaviour of its own may
    // itself be the answer; just what lies below it is closed to the search.
    for (const Ref<SceneObject> child : object.Children())
        if (fits(*child)) return child;
    for (const Ref<SceneObject> child : object.Children())
        if (const Ref<SceneObject> found = HasOwnComponent(*child) ? nullptr : FindPart(*child, fits)) return found;
    return {};
}

Ref<SceneObject> PartNamed(const SceneObject& object, const std::string& name) {
    return FindPart(object, [&](const SceneObject& part) { return part.Name() == name; });
}

// A field that is not made of others.
struct Slot {
    std::string name;  // "firstAmountTxt" for `first.amountTxt`, "stars2" for the second of `stars`
    std::string kind;  // "amountTxt", "stars"
    const FieldType* type;
    // Points into the component, so a slot is good only while the component lives and its lists
    // keep their memory.
    void* value;

    // A field for a plain object, with no component asked for. Comparing addresses works because
    // FieldTypeOf gives one description per type.
    bool TakesObject() const { return type == &FieldTypeOf<Ref<SceneObject>>(); }
};

void AddSlots(const std::vector<Field>& fields, const Slot& outer, std::vector<Slot>& slots) {
    for (const Field& field : fields) {
        // For `first.amountTxt` the name starts as "firstamountTxt", and the letter at index 5,
        // the length of "first", is then made a capital. A list's parts are named by number, so
        // they keep the kind of the list and need no capital.
        Slot slot{outer.name + field.name, field.name, field.type, field.In(outer.value)};
        if (std::isdigit(field.name[0])) slot.kind = outer.kind;
        else if (!outer.name.empty()) slot.name[outer.name.size()] = static_cast<char>(std::toupper(field.name[0]));
        // Only the innermost fields become slots; a field made of others just lends its name to
        // them.
        if (const std::vector<Field> parts = field.type->Parts(); !parts.empty()) AddSlots(parts, slot, slots);
        else slots.push_back(slot);
    }
}

std::vector<Slot> SlotsOf(Component& component) {
    std::vector<Slot> slots;
    AddSlots(component.DescribedType()->fields, {.value = &component}, slots);
    return slots;
}

// Whether an event on or below `root` calls this operation of the target.
bool IsBound(const SceneObject& root, const SceneObject& target, const std::string& operation) {
    // Goes through the events of every component, whatever its type, and doesn't compare the
    // argument: a binding that passes a fixed value counts as well.
    for (Component* component : root.Components())
        for (const Slot& slot : SlotsOf(*component))
            if (slot.type == &FieldTypeOf<Event>())
                for (const Event::Binding& binding : static_cast<const Event*>(slot.value)->bindings)
                    if (binding.target.Get() == &target && binding.call == operation) return true;
    for (const Ref<SceneObject> child : root.Children())
        if (IsBound(*child, target, operation)) return true;
    return false;
}

// "contentTr", "cardListTransform": code fills it with copies of a template.
bool HoldsList(std::string_view field) {
    const std::string caption = CaptionOf(field);
    if (caption == "Content" || caption == "M content") return true;
    // The blank asks for a word in front, so a caption that is just "List" doesn't count.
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

// Decides two things: such a button gets the paperShade colour in Prepare, and such an operation
// with a Bool argument gets a Yes and a No in AddControl.
bool LeadsBack(std::string_view label) {
    for (const char* word : {"Close", "Back", "Cancel", "No", "Exit", "Hide", "Leave"})
        if (label.starts_with(word)) return true;
    return false;
}

// Shown until the code behind the window sets a picture.
Picture& Placeholder() {
    // Made at the first call and kept until the program ends, so that the images filled by Prepare
    // can share it. The shapes lie around the origin, within a frame from -46 to 46 each way.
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

// For a machine beside a window's own: it takes every trigger, and shows and calls nothing.
AnimationGraph& SilentGraph() {
    static const std::unique_ptr<AnimationGraph> graph = [] {
        std::unique_ptr<AnimationGraph> made(static_cast<AnimationGraph*>(AnimationGraph::Description().Make()));
        made->recordName = "Silent";
        made->states = {{.name = "Still", .loops = true}};
        made->otherTriggers = "Still";
        return made;
    }();
    return *graph;
}

class Completion {
public:
    // Has to happen before anything is added, since the later steps create places of their own
    // that would look authored.
    explicit Completion(SceneObject& root) : root(root) { NotePlaced(root); }

    void Complete(SceneObject& object, int depth = 0) {
        // Fitting comes back here for each behaviour it makes. Without a limit, types that keep
        // asking for new ones of each other would never end.
        constexpr int deepest = 4;
        if (depth > deepest) return;
        // Both lists are taken before the steps below add to the object. GatherMissing later tells
        // the new children from the old by the second one.
        const std::vector<Component*> components = object.Components();
        const RefList<SceneObject> authored = object.Children();
        // References are filled for all behaviours before any control is added. A button made for
        // a field "closeBtn" is then there for the operation Close to use, where otherwise there
        // would be two.
        for (Component* component : components)
            if (IsOwn(*component->DescribedType())) FillReferences(object, *component, depth);
        for (Component* component : components)
            if (IsOwn(*component->DescribedType())) AddControls(object, *component);
        const auto isPlaced = [&](SceneObject& part) { return placed.Contains(&part); };
        // A single placed part within reach means that there is an authored layout, which must not
        // be rearranged.
        if (FindPart(object, isPlaced)) GatherMissing(object, authored);
        else LayOut(object, depth);
        // Comes last because it looks for a Panel, which LayOut may just have added.
        AddMachine(object, components);
    }

private:
    void NotePlaced(SceneObject& object) {
        // A place of its own or a position other than zero is taken as the author's work.
        if (object.Get<RectPlace>() || Vector2(object.LocalPosition()) != Vector2{}) placed.Add(&object);
        for (const Ref<SceneObject> child : object.Children()) NotePlaced(*child);
    }

    void FillReferences(SceneObject& object, Component& component, int depth) {
        std::vector<Component*> taken;  // two references of one component mean two things
        std::vector<Slot> lists, slots = SlotsOf(component);
        // Of several machines this one is the object's own.
        std::ranges::stable_partition(slots, [](const Slot& slot) { return slot.name == "animator"; });
        // Machines that are already referred to count as taken from the start, whatever the order
        // of the fields. Empty references add nulls here, which match no component.
        for (const Slot& slot : slots)
            if (slot.type == &FieldTypeOf<Ref<AnimationMachine>>())
                taken.push_back(static_cast<Ref<AnimationMachine>*>(slot.value)->Get());
        for (const Slot& slot : slots) {
            // What the author has set stays as it is.
            if (!slot.type->IsEmptyReference(slot.value) || NamesTemplate(slot.name)) continue;
            const Type* type = slot.type->ReferredType();
            const bool isPlace = slot.TakesObject() || type == &RectPlace::Description();
            // Lists wait until the other slots are done, because a scroll view made for a later
            // field may be the one that should hold them.
            if (isPlace && HoldsList(slot.kind) && !PartNamed(object, slot.name)) {
                lists.push_back(slot);
            } else if (slot.TakesObject()) {
                SceneObject& child = Child(object, slot.name);
                if (IsBare(child)) Dress(child, slot.kind);
                // Needs a type that can be made. A reference to the behaviour's own type or a base
                // of it stays empty, since it would otherwise get another of its kind inside
                // itself.
                slot.type->SetReference(slot.value, child);
            } else if (type && type->isComponent && type->make && !component.DescribedType()->IsA(*type)) {
                taken.push_back(Fitting(object, slot.name, *type, taken, depth));
                slot.type->SetReference(slot.value, *taken.back());
            }
        }
        for (const Slot& slot : lists) {
            const Ref<RectPlace> list = ListIn(ViewFor(object, slot.name, taken));
            // The cast to the common base gives both branches of the choice one type.
            slot.type->SetReference(slot.value, slot.TakesObject() ? static_cast<Object&>(*list->object) : *list);
        }
    }

    static bool IsBare(const SceneObject& object) { return !object.Get<Element>() && object.ChildCount() == 0; }

    // Gives an object that code only knows as such the look its name promises.
    void Dress(SceneObject& object, const std::string& kind) {
        const std::string caption = CaptionOf(kind);
        // The kind of the field decides the look, and the object's full name gives the caption, so
        // that buttons from several groups of fields can be told apart.
        if (NamesButton(kind)) {
            Prepare(*object.Add<Button>(), CaptionOf(object.Name()));
        } else if (caption == "Progress" || caption.ends_with(" bar")) {  // its horizontal scale is the share done
            const Ref<ProgressBar> bar = object.Add<ProgressBar>();
            bar->value = 1;
            Prepare(*bar, caption);
            // With the pivot in the middle of the left edge, a change of the horizontal scale
            // moves just the right end. A bar placed by its author keeps its own pivot.
            if (!placed.Contains(&object)) bar->Place()->pivot = {0, 0.5f};
        }
    }

    // The scroll view that the component refers to, or a new one.
    ScrollView& ViewFor(SceneObject& object, const std::string& name, const std::vector<Component*>& known) {
        // A view that already has content is passed over, so two lists never end up in the same
        // one.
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
        // Spans the upper edge of the view and starts without height; the pivot lies on that edge,
        // so the rows hang down from it.
        place->anchorMin = {0, 1};
        place->anchorMax = place->pivot = {1, 1};
        place->size = {0, 0};
        view.content = place;
        view.horizontal = false;
        return place;
    }

    Component* Fitting(SceneObject& object, const std::string& name, const Type& type,
                       const std::vector<Component*>& taken, int depth) {
        const auto isFree = [&](const Component* one) { return std::ranges::find(taken, one) == taken.end(); };
        // The first free reference gets the machine on the object itself, whose graph is left for
        // AddMachine to choose. With the fields "animator" and "badgeAnimator", the second gets a
        // child "badgeAnimator" with the silent graph. A part that already bears the field's name
        // is preferred in both cases.
        if (type.IsA(AnimationMachine::Description())) {
            const Ref<AnimationMachine> own = object.Get<AnimationMachine>();
            const bool isOwn = !PartNamed(object, name) && (!own || isFree(own.Get()));
            return &MachineOf(isOwn ? object : Child(object, name), isOwn ? nullptr : &SilentGraph());
        }
        // Something that isn't a widget may stand anywhere below the root and be shared, as long
        // as no part bears the field's name. Widgets are matched by name alone, since two buttons
        // of one type mean different things.
        if (!IsWidget(type) && !PartNamed(object, name))
            if (Component* known = FindBelow(root, type); known && isFree(known)) return known;
        SceneObject& child = Child(object, name);
        if (Component* known = ComponentOf(child, type)) return known;
        Component* made = child.AddComponent(type);
        Prepare(*made, CaptionOf(name));
        // A behaviour that was just made has empty references and unbound operations of its own.
        if (IsOwn(type)) Complete(child, depth + 1);
        return made;
    }

    static AnimationMachine& MachineOf(SceneObject& object, AnimationGraph* unlessAuthored) {
        Ref<AnimationMachine> machine = object.Get<AnimationMachine>();
        if (!machine) machine = object.Add<AnimationMachine>();
        // An authored graph is kept. A null here leaves the machine without one.
        if (!machine->graph) machine->graph = unlessAuthored;
        return *machine;
    }

    static SceneObject& Child(SceneObject& object, const std::string& name) {
        const Ref<SceneObject> known = PartNamed(object, name);
        return known ? *known : *SceneObject::Make(name, &object);
    }

    void Prepare(Component& made, const std::string& caption) {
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
        // Looks and captions are set in either case, but the size of an authored object is left
        // alone.
        if (placed.Contains(made.object)) return;
        const float height = dynamic_cast<ScrollView*>(&made) ? 260 : dynamic_cast<Image*>(&made) ? 72 : 52;
        if (auto* element = dynamic_cast<Element*>(&made)) element->Place()->size = {200, height};
    }

    void AddControls(SceneObject& object, Component& component) {
        // Goes up through the base types, so inherited operations get a control too. One that is
        // declared again further up finds itself bound already and adds nothing.
        for (const Type* type = component.DescribedType(); type; type = type->base)
            for (const Operation& operation : type->operations)
                if (operation.use == OperationUse::Control) AddControl(object, operation);
    }

    void AddControl(SceneObject& object, const Operation& operation) {
        // One authored event that calls the operation, anywhere below the root, is enough.
        if (IsBound(root, object, operation.name)) return;
        const std::string action = ActionOf(operation.name);
        const Event::Binding binding{&object, operation.name, {}};
        // The event's member pointer picks the kind of widget: passing &Slider::onChange makes
        // Widget a Slider.
        const auto bind = [&]<class Widget>(Event Widget::*event) {
            Widget& widget = WidgetFor(object, operation.name, action, event);
            (widget.*event).bindings.push_back(binding);
        };
        // Close with a Bool argument becomes the buttons "CloseYes" and "CloseNo", which pass true
        // and false. A free button that already says Close is bound as well and passes false.
        if (operation.argument == ArgumentKind::Bool && LeadsBack(action)) {  // Close(confirmed)
            for (const auto& [answer, value] : {std::pair{"Yes", true}, {"No", false}})
                WidgetFor(object, operation.name + answer, answer, &Button::onClick)
                    .onClick.bindings.push_back({&object, operation.name, value});
            if (const Ref<Button> cross = Unbound(object, operation.name, action, &Button::onClick))
                cross->onClick.bindings.push_back({&object, operation.name, false});
        } else if (Unbound(object, operation.name, action, &Button::onClick)) bind(&Button::onClick);
        else if (operation.argument == ArgumentKind::Bool) bind(&Toggle::onChange);
        else if (operation.argument == ArgumentKind::Text) bind(&TextInput::onEndEdit);
        else if (operation.argument == ArgumentKind::Number) bind(&Slider::onChange);
        else bind(&Button::onClick);
    }

    // One that does nothing yet, and has this name or says the same: "closeBtn" for Close.
    template <class Widget>
    static Ref<Widget> Unbound(SceneObject& object, const std::string& name, const std::string& caption,
                               Event Widget::*event) {
        // The event has to be empty, so a widget that already does something is never given a
        // second task.
        const Ref<SceneObject> found = FindPart(object, [&](const SceneObject& part) {
            const Ref<Widget> widget = part.Get<Widget>();
            return widget && ((*widget).*event).IsEmpty() && (part.Name() == name || CaptionOf(part.Name()) == caption);
        });
        return found ? found->Get<Widget>() : nullptr;
    }

    template <class Widget>
    Widget& WidgetFor(SceneObject& object, const std::string& name, const std::string& caption, Event Widget::*event) {
        if (const Ref<Widget> known = Unbound(object, name, caption, event)) return *known;
        Ref<SceneObject> child = &Child(object, name);
        // A part of that name may already be in use, for example as a panel with children; the
        // widget then gets an object beside it, such as "CloseBtn".
        if (!IsBare(*child)) child = SceneObject::Make(name + "Btn", &object);  // the name is something else's
        Widget& widget = *child->Add<Widget>();
        Prepare(widget, caption);
        if constexpr (std::is_same_v<Widget, Slider>) {
            widget.max = 10;
            widget.wholeNumbers = true;
        }
        return widget;
    }

    static void AddMachine(SceneObject& object, const std::vector<Component*>& components) {
        // An operation called Opened or Closed on any of the components is taken as a sign that it
        // waits for an animation, so a machine is added if there is none.
        bool waitsForClips = false;
        for (const Component* component : components)
            for (const char* event : {"Opened", "Closed"})
                waitsForClips |= component->DescribedType()->FindOperation(event) != nullptr;
        Ref<AnimationMachine> machine = object.Get<AnimationMachine>();
        if (!machine && waitsForClips) machine = object.Add<AnimationMachine>();
        // An authored graph also means that the alpha below stays untouched.
        if (!machine || machine->graph) return;
        const Ref<Panel> panel = object.Get<Panel>();
        machine->graph = AnimationGraph::StandardWindow(static_cast<bool>(panel));
        // The window starts at alpha 0, set on the group where there is one and otherwise on the
        // panel. Without a panel nothing is hidden.
        if (const Ref<FadeGroup> group = object.Get<FadeGroup>(); panel && group) group->alpha = 0;
        else if (panel) panel->alpha = 0;
    }

    // Beside an authored layout, the new widgets stand in a form of their own at its lower edge.
    static void GatherMissing(SceneObject& object, const RefList<SceneObject>& authored) {
        // An authored layout group already arranges the new children along with the others.
        if (object.Get<LayoutGroup>()) return;
        RefList<SceneObject> widgets;
        // Gathered in a list first, because SetParent takes them out of the children that this
        // loop walks through.
        for (const Ref<SceneObject> child : object.Children())
            if (!authored.Contains(child) && child->Get<Element>()) widgets.Add(child);
        if (widgets.IsEmpty()) return;
        const Ref<RectPlace> form = SceneObject::Make("Missing", &object)->Add<FormLayout>()->Place();
        form->anchorMin = form->anchorMax = form->pivot = {0.5f, 0};
        form->size = {560, 0};
        form->SetAnchoredPosition({0, Theme::gap * 2});
        for (const Ref<SceneObject> widget : widgets) widget->SetParent(form->object, false);
    }

    void LayOut(SceneObject& object, int depth) {
        bool hasWidgets = false;
        for (const Ref<SceneObject> child : object.Children()) hasWidgets |= child->Get<Element>() != nullptr;
        // Without widgets there is nothing to lay out, so a plain object with behaviours gets no
        // panel.
        if (!hasWidgets || object.Get<LayoutGroup>()) return;
        for (const Ref<SceneObject> child : object.Children())
            if (!child->Get<RectPlace>()) child->Add<RectPlace>()->size = {200, 40};
        // Read before the next line adds a place, after which the answer would be yes for every
        // object.
        const bool isAuthored = object.Get<RectPlace>() || object.Get<Canvas>();
        if (!object.Get<RectPlace>()) object.Add<RectPlace>();
        // Only the outermost object becomes a window with a title; the nested ones are parts of
        // it.
        if (depth == 0 && !object.Get<Panel>() && !object.Get<Image>())
            object.Add<Panel>()->title = CaptionOf(object.Name());
        // An object with an authored place or a canvas keeps its size; for the others the form is
        // set to fit.
        object.Add<FormLayout>()->fit = !isAuthored;
    }

    SceneObject& root;
    RefList<SceneObject> placed;  // by their author
};

struct Registration {
    // Runs before main as the constructor of a global object, so nobody has to call it.
    Registration() { Content::complete = &CompleteByConvention; }
} registration;

}  // namespace

// The object is also the root of the search: components and bindings above it are not looked at.
void CompleteByConvention(SceneObject& object) { Completion(object).Complete(object); }

}  // namespace engine
