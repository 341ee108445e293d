/*
 * Runs small interface components one at a time and checks what they show after a known stretch of
 * time. The fixture owns a canvas; Add puts a bare component beneath it, Authored copies a
 * template from the content, and At makes a plain object at a place in the world. Components get
 * their references by hand before the first frame that needs them. Frames and Play move time on,
 * and many expected values are tied to the exact number of frames or seconds.
 */
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/input/PointerBindings.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/ShapeRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "game/startup/ui/CameraEdgeSmooth.h"
#include "game/startup/ui/CameraInvertAlpha.h"
#include "game/startup/ui/CameraShake.h"
#include "game/startup/ui/CountUp.h"
#include "game/startup/ui/DeployableParamValue.h"
#include "game/startup/ui/DialogueSpeechBubble.h"
#include "game/startup/ui/DisableEventTrigger.h"
#include "game/startup/ui/DragUIObjectEdge.h"
#include "game/startup/ui/ExternalWaiterUI.h"
#include "game/startup/ui/IconMover.h"
#include "game/startup/ui/LayoutUpdater.h"
#include "game/startup/ui/Optimizers.h"
#include "game/startup/ui/TimeSpanText.h"
#include "game/startup/ui/ToggleGroupExtended.h"
#include "game/startup/ui/tutorial/TutorialCoverBehaviour.h"
#include "game/startup/ui/tutorial/TutorialTextBubble.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Utils;

namespace {

class Counter : public CountUp {
public:
    Counter() : CountUp(10) {}
    // The roll ends by calling this, so the fixed text tells a finished roll from one that merely
    // reached its last number.
    void Refresh() override { valueText->text = "true amount"; }
    DESCRIBED
};
DERIVED_FIELDS(Counter, CountUp)

class Mover : public IconMover {
public:
    Mover() : IconMover({.secondsBetweenIcons = 0.025f, .secondsToFullStep = 2}) {}
    DESCRIBED
};
DERIVED_FIELDS(Mover, IconMover)

class Widgets : public Game {
protected:
    Ref<SceneObject> canvas = SceneObject::Make("canvas");

    Widgets() { canvas->Add<Canvas>(); }

    template <class T>
    Ref<T> Add() {
        return SceneObject::Make("widget", canvas)->Add<T>();
    }
    // Content is loaded again before each copy is made, so the template is found as it was written
    // and not as an earlier test left it.
    Ref<SceneObject> Authored(const std::string& name, Ref<SceneObject> parent = nullptr) {
        Content::Reload("content");
        return MakeCopy(Content::Template(name), parent);
    }
    static Ref<SceneObject> At(Vector2 place) {
        const Ref<SceneObject> object = SceneObject::Make("place");
        object->SetPosition(place);
        return object;
    }
};

TEST(TimeSpans, ShowDaysOnlyWhenThereAreAny) {
    // Fractions of a second are dropped, not rounded up, or this would read as one day. 93784 is
    // 86400 + 2 x 3600 + 3 x 60 + 4; the clock form leaves the day out instead of counting 26
    // hours.
    EXPECT_EQ(TimeSpanText(86399.9), "23h 59m 59s");
    EXPECT_EQ(TimeSpanText(93784), "1d 2h 3m 4s");
    EXPECT_EQ(TimeSpanText(-5), "0h 0m 0s");
    EXPECT_EQ(ClockText(93784), "02:03:04");
}

TEST_F(Widgets, ACounterRollsEitherWayEvenInAPause) {
    Time::SetScale(0);
    const Ref<Counter> counter = Add<Counter>();
    counter->valueText = Add<Text>();
    // The two ways do not mirror each other: ten frames go up by 87 but down by 86. Changing how a
    // step is rounded will show here first.
    for (const auto& [from, to, afterTenSteps] : {std::tuple(0, 1000, "87"), {1000, 0, "914"}}) {
        counter->SetCount(from, to);
        counter->StartRoutine(counter->DoValueAnimation());
        Frames(10);
        EXPECT_EQ(counter->valueText->text, afterTenSteps);
        Frames(100);
        EXPECT_EQ(counter->valueText->text, "true amount");
    }
}

// The results fit ten plus the amount divided by a power of ten, with halves going to the even
// number: 25 gives 10 + 2.5 and so 12, while 35 gives 10 + 3.5 and so 14. Past 100 the divisor
// grows, which is why 101 falls back to 11. A negative amount gives no icons.
TEST_F(Widgets, FewIconsStandForLargeAmounts) {
    for (const auto& [amount, icons] :
         {std::pair(-1, 0), {10, 10}, {25, 12}, {35, 14}, {100, 20}, {101, 11}, {10000, 20}, {50000, 15}})
        EXPECT_EQ(IconMover::CalculateFlyedAmount(amount), icons) << amount;
}

TEST_F(Widgets, AFlightEndsWhenEveryIconHasBecomeAPuffAtTheTarget) {
    const Ref<Mover> mover = Add<Mover>();
    mover->flyingIconsTr = At({});
    mover->paffPrefab = SceneObject::Make("puff");
    // With 0.025 s between icons the fifth leaves after about 0.1 s, so at half a second all five
    // are there, and the last has the scale that was passed in.
    const RoutineHandle flight = mover->StartRoutine(mover->FlyIcons(At({}), 5, {-4, -3}, {6, 4}, 0.6f));
    Play(0.5f);
    EXPECT_TRUE(flight.IsRunning());
    EXPECT_EQ(mover->flyingIconsTr->Child(4)->LocalScale().x, 0.6f);
    Play(1.8f);
    EXPECT_FALSE(flight.IsRunning());
    // Five children remain after the flight, so a puff has to take the place of each icon and not
    // be added beside it.
    ASSERT_EQ(mover->flyingIconsTr->ChildCount(), 5);
    for (int i = 0; i < 5; ++i) EXPECT_LT(Distance(mover->flyingIconsTr->Child(i)->Position(), {6, 4}), 0.3f);
}

TEST_F(Widgets, ASpeechBubbleTypesWholeLettersAndCanBeHurried) {
    const auto bubble = Authored("ui/SpeechBubble")->Get<DialogueSpeechBubble>();
    EXPECT_FALSE(bubble->TryForceFinishTypeing());
    // Four letters but seven bytes in UTF-8, so cutting by bytes would split the first letter and
    // the apostrophe. The first letter stands there at once and each frame adds one. The finished
    // flag follows one frame after the last letter, hence it is still false when the text is
    // whole.
    bubble->SetSpeechBubble("Őr’s", At({2, 1}));
    for (const char* typed : {"Ő", "Őr", "Őr’", "Őr’s"}) {
        EXPECT_EQ(bubble->text->text, typed);
        EXPECT_FALSE(bubble->finishedTypeing);
        Frames();
    }
    EXPECT_TRUE(bubble->finishedTypeing);
    // The bubble sits 1.5 above the speaker, who stands at height 1.
    EXPECT_EQ(bubble->object->Position(), Vector3(2, 2.5f));

    bubble->SetSpeechBubble("Run!", nullptr);
    // Hurrying returns true only if there was typing to cut short, so a second call right after it
    // gets false.
    EXPECT_TRUE(bubble->TryForceFinishTypeing());
    EXPECT_FALSE(bubble->TryForceFinishTypeing());
    Frames(2);
    EXPECT_EQ(bubble->text->text, "Run!");
}

TEST_F(Widgets, ASpeechBubbleBreaksItsLinesOnlyWhileItTypes) {
    const auto bubble = Authored("ui/SpeechBubble")->Get<DialogueSpeechBubble>();
    const std::string sentence = "Mind the gap, \nand mind all of those who stand in it.";
    EXPECT_EQ(bubble->text->InLines(sentence), "Mind the gap, \nand mind all of those\nwho stand in it.");
    bubble->SetSpeechBubble(sentence, nullptr);
    // One frame for each letter is just enough: the first letter needs none, and the last frame
    // sets the finished flag. The breaks put in while typing must be gone by then, leaving only
    // the one that the sentence brought along.
    Frames(static_cast<int>(sentence.size()));
    EXPECT_TRUE(bubble->finishedTypeing);
    EXPECT_EQ(bubble->text->text, sentence);
}

TEST_F(Widgets, ASpeechBubbleIsInViewAboveWhoeverIs) {
    const auto bubble = Authored("ui/SpeechBubble")->Get<DialogueSpeechBubble>();
    const Rect view = Add<Camera>()->View();
    // One unit from the left edge, in the middle, and one unit from the right edge. Near an edge
    // the body of the bubble shifts inwards, while its tail stays exactly above the speaker; in
    // the middle nothing shifts.
    for (const float x : {view.x + 1, 0.0f, view.x + view.width - 1}) {
        bubble->SetSpeechBubble("And until nine?", At({x, 1}));
        Frames();
        const auto corners = bubble->speechBubbleRt->WorldCorners();
        EXPECT_GT(corners.front().x, view.x) << x;
        EXPECT_LT(corners[2].x, view.x + view.width) << x;
        EXPECT_EQ(bubble->object->FindChild("Tail")->Position().x, x);
        if (x == 0) EXPECT_EQ(bubble->speechBubbleRt->AnchoredPosition().x, 0);
    }
    // The third argument is the listener, at x = 1. The bubble has to move left until its right
    // side ends before 0.6.
    bubble->SetSpeechBubble("You there!", At({0, 1}), At({1, 1.5f}));
    Frames();
    EXPECT_LT(bubble->speechBubbleRt->WorldCorners()[2].x, 0.6f) << "it would cover whom he talks to";
}

TEST_F(Widgets, TheWaitingCoverShowsItsStatusAgainEachTime) {
    const auto waiter = Authored("ui/ExternalWaiter", canvas)->Get<ExternalWaiterUI>();
    waiter->object->SetActive(true);
    waiter->HideStatusInfo();
    EXPECT_FALSE(waiter->statusTextGO->IsActive());
    waiter->object->SetActive(false);
    waiter->object->SetActive(true);
    // A turn of -72 degrees in 0.2 s comes to one full turn a second.
    Play(0.2f);
    EXPECT_TRUE(waiter->statusTextGO->IsActive());
    EXPECT_NEAR(waiter->loaderCircleGO->LocalRotation(), -72, 0.01f);
}

TEST_F(Widgets, OnlyALongWaitIsSeenAndTheNextOneGoesOnWithIt) {
    const Ref<SceneObject> waiter = Authored("ui/ExternalWaiter", canvas);
    const auto opacity = [&] { return waiter->Get<FadeGroup>()->Opacity(); };
    waiter->SetActive(true);
    // The cover takes touches from the moment it is switched on, well before it can be seen.
    EXPECT_TRUE(Pointer::InterfaceHits(Screen::Size() / 2).Contains(waiter));
    Play(0.2f);
    EXPECT_EQ(opacity(), 0);
    Play(0.4f);
    // Off and on again without a frame between them counts as one long wait, so the cover stays
    // opaque. Below, a single frame spent switched off is enough to start again from zero.
    for (const bool on : {false, true}) waiter->SetActive(on);
    EXPECT_EQ(opacity(), 1);
    waiter->SetActive(false);
    Frames();
    waiter->SetActive(true);
    EXPECT_EQ(opacity(), 0);
}

TEST_F(Widgets, ShakesEndAtTheFirstRestEvenInAPause) {
    Time::SetScale(0);
    const Ref<SceneObject> element = At({30, 40});
    Add<CameraShake>()->canvasElementList = {element};
    // Play sits in the loop's step, so the shakes start at 0 and 0.4 s and the element is looked
    // at after 0.8 s. The second shake begins while the element is displaced and ends at 0.9 s; it
    // must still return to the place held before the first.
    for (int i = 0; i < 2; ++i, Play(0.4f)) CameraShake::ShakeCanvas(0.5f, 5);
    const float way = Distance(element->Position(), {30, 40});
    EXPECT_TRUE(way > 0 && way <= 5) << way;
    Play(0.2f);
    EXPECT_EQ(element->Position(), Vector3(30, 40));
}

TEST_F(Widgets, AShakenElementKeepsToItsCornerWhenTheWindowChangesShape) {
    const Ref<RectPlace> corner = Add<RectPlace>();
    corner->anchorMin = corner->anchorMax = {1, 1};
    corner->SetAnchoredPosition({-60, -60});
    Add<CameraShake>()->canvasElementList = {corner->object};
    // The corner lies elsewhere in each window. A shake that went back to a place remembered from
    // the former shape would pull the element off its anchor.
    for (const Vector2 window : {Vector2(1680, 720), Vector2(1024, 768)}) {
        Screen::SetSize(window);
        Frames(2);
        CameraShake::ShakeCanvas(0.1f, 5);
        Play(0.2f);
        EXPECT_EQ(corner->AnchoredPosition(), Vector2(-60, -60));
    }
}

TEST_F(Widgets, ARibbonSpringsBackAndComesToRest) {
    const Ref<RectPlace> ribbon = Add<RectPlace>();
    const Ref<CameraEdgeSmooth> spring = ribbon->object->Add<CameraEdgeSmooth>();
    spring->GUIRectTransform = Add<RectPlace>();  // 100 wide
    spring->margin = 10;
    spring->ribbonWidth = 500;
    // The ribbon may rest between 100 - 500 - 10 = -410 and the margin of 10. Beyond either end it
    // springs back to that end, and in between, as at -50, it is left where it was dragged.
    for (const auto& [dragged, rest] : {std::pair(200.0f, 10.0f), {-900, -410}, {-50, -50}}) {
        ribbon->SetAnchoredPosition({dragged, 0});
        Frames();
        EXPECT_EQ(spring->isInCollide, dragged != rest);
        Play(0.5f);
        EXPECT_FALSE(spring->isInCollide);
        EXPECT_EQ(ribbon->AnchoredPosition().x, rest);
    }
}

TEST_F(Widgets, AToggleGroupChangesOnlyItsOwnAndSilently) {
    const Ref<ToggleGroupExtended> group = Add<ToggleGroupExtended>();
    const Ref<Toggle> first = Add<Toggle>(), second = Add<Toggle>(), stranger = Add<Toggle>();
    for (const Ref<Toggle>& toggle : {first, second}) {
        // The listener is in place before the toggle joins, so joining, being switched on and
        // being switched off by the group must all stay silent.
        toggle->onChange.Add(group.Get(), [] { ADD_FAILURE(); });
        group->Add(toggle);
        group->SetAToggleOn(toggle);
    }
    // A toggle that is not a member changes nothing, even though two members are on at this point.
    group->NotifyToggleOn(stranger);
    EXPECT_TRUE(first->IsOn() && second->IsOn() && !stranger->IsOn());
    group->NotifyToggleOn(second);
    EXPECT_TRUE(!first->IsOn() && second->IsOn());
}

TEST_F(Widgets, BindingsRunOnceWhateverWasEnabledBefore) {
    const Ref<SceneObject> button = Add<Image>()->object;
    const Ref<DisableEventTrigger> lock = button->Add<DisableEventTrigger>();
    int clicks = 0;
    button->Add<PointerBindings>()->click.Add(lock.Get(), [&] { ++clicks; });
    // Enabling what was never disabled must not bind the click twice, or the first tap would count
    // two. Nor do disables add up: after two of them, one enable is enough.
    lock->EnableInteractivity();
    Tap(button);
    for (int i = 0; i < 2; ++i) lock->DisableInteractivity();
    Tap(button);
    EXPECT_EQ(clicks, 1);
    lock->EnableInteractivity();
    Tap(button);
    EXPECT_EQ(clicks, 2);
}

TEST_F(Widgets, AHintSwaysOutAndBackFromWhenItHasATarget) {
    const Ref<TutorialTextBubble> hint = At({})->Add<TutorialTextBubble>();
    hint->posModification = {0, 2};
    Play(0.7f);
    hint->SetObjectToShow(At({5, 1}));
    Frames();
    // From the target at height 1 the hint sways by its offset of 2 in one second and returns in
    // the next. Had it counted from its creation, the 0.7 s played above would put it near 2.4 at
    // the first look.
    for (const float height : {1, 2, 3, 2, 1, 2}) {
        EXPECT_LT(Distance(hint->object->Position(), {5, height}), 0.15f) << height;
        Play(0.5f);
    }
}

TEST_F(Widgets, TheCoverLeavesOnlyAHoleAroundTheFirstObjectUntilItIsShownAnew) {
    const Ref<TutorialCoverBehaviour> cover = Add<TutorialCoverBehaviour>();
    for (Ref<RectPlace>* part : {&cover->cTopTr, &cover->cBottomTr, &cover->cLeftTr, &cover->cRightTr, &cover->cMaskTr})
        (*part = Add<RectPlace>())->Stretch();
    const auto isDark = [&](Vector3 place) {
        const Vector2 point = canvas->ToWorld(place);
        return cover->cTopTr->Contains(point) || cover->cBottomTr->Contains(point) || cover->cLeftTr->Contains(point) ||
               cover->cRightTr->Contains(point);
    };
    // The second target does not move the hole while the cover is up, but it is kept: once the
    // cover has been switched off and on, the hole is found at -300 without another call.
    for (const float x : {300, -300}) {
        cover->SetTutorializedGO(At(canvas->ToWorld({x, 50})));
        Frames();
    }
    const auto expectHoleAt = [&](Vector3 place) {
        // The hole reaches 200 canvas units to each side. The two diagonal ways prove it square,
        // since a circle of that radius would already be dark at 195 on both axes.
        for (const Vector3 way : {Vector3(1, 0), {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {-1, -1}}) {
            EXPECT_FALSE(isDark(place + way * 195));
            EXPECT_TRUE(isDark(place + way * 205));
        }
    };
    expectHoleAt({300, 50});
    cover->object->SetActive(false);
    cover->object->SetActive(true);
    Frames();
    expectHoleAt({-300, 50});
    for (const Vector2 window : {Vector2(1920, 864), Vector2(1024, 768)}) {
        Screen::SetSize(window);
        Frames(2);
        expectHoleAt({-300, 50});
    }
}

TEST_F(Widgets, AValuePalesOnlyBesideABonusThatTheRowCanShow) {
    const Ref<DeployableParamValue> row = Add<DeployableParamValue>();
    row->currentValue = Add<Text>();
    // These calls also show that a row may lack its other texts. Without a text for the bonus the
    // value keeps its full opacity.
    row->SetWithBonus("(12)");
    row->ShowChangeUp("+1");
    row->SetNext("3");
    EXPECT_EQ(row->currentValue->Alpha(), 1);
    row->withBonusValue = Add<Text>();
    row->SetWithBonus("(12)");
    EXPECT_EQ(row->currentValue->Alpha(), 0.5f);
}

TEST_F(Widgets, ContentAndTouchAreasAreThereOnlyWhileACameraSeesTheirHolder) {
    At({})->Add<Camera>();
    const Ref<SceneObject> holder = At({100, 0}), content = At({});
    holder->Add<ShapeRenderer>();
    // The content stays at the origin in front of the camera all along, so only the place of the
    // holder can decide whether it is active.
    holder->Add<VisibilityBasedOptimizer>()->content = content;
    const Ref<Collider> area = holder->Add<ClickableOptimizer>()->circleCollider2D = holder->Add<CircleCollider>();
    area->SetEnabled(false);
    for (const float x : {100, 0, 100}) {
        holder->SetPosition({x, 0});
        Frames();
        EXPECT_EQ(content->IsActive(), x == 0);
        EXPECT_EQ(area->IsEnabled(), x == 0);
    }
}

TEST_F(Widgets, AnElementIsKeptWithinItsEdges) {
    const Ref<RectPlace> element = Add<RectPlace>();
    element->object->Add<DragUIObjectEdge>()->maxPositionX = 50;
    // Only the upper limit for x was set; the bounds of -10 come from the component's own values.
    // Each axis is limited by itself, so 4 is kept while -11 is corrected.
    for (const auto& [put, kept] : {std::pair<Vector2, Vector2>{{70, -70}, {50, -10}}, {{-11, 4}, {-10, 4}}}) {
        element->SetAnchoredPosition(put);
        Frames();
        EXPECT_EQ(element->AnchoredPosition(), kept);
    }
}

TEST_F(Widgets, ALayoutUpdaterArrangesBeforeTheFrameDoes) {
    const Ref<HorizontalLayout> row = Add<HorizontalLayout>();
    for (int i = 0; i < 2; ++i) SceneObject::Make("cell", row->object)->Add<RectPlace>();
    // Called directly and without a frame, so the layout pass of the frame cannot have placed the
    // cells. Left unarranged, both would lie at the same spot.
    row->object->Add<LayoutUpdater>()->OnFirstFrame();
    EXPECT_GE(row->object->Child(1)->LocalPosition().x - row->object->Child(0)->LocalPosition().x, 100);
}

TEST_F(Widgets, ACamerasOwnEffectLiesOverEverything) {
    // The names have to be set before the effect is added, because it takes the last of them as
    // its layer.
    SortingLayers::SetNames({"Default", "Interface"});
    const Ref<CameraInvertAlpha> effect = At({})->Add<CameraInvertAlpha>();
    EXPECT_EQ(effect->sortingLayer, "Interface");
    EXPECT_GT(effect->sortingOrder, 1000000);
}

}  // namespace
