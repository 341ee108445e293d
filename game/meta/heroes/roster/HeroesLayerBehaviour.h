#pragma once
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::LocationStage::Heroes {

class HeroInfoPaperBehaviour;
class HeroThumb;

// The heroes screen: the roster as a strip of thumbnails, of which one is selected and shown on the paper. The squad's
// carousel is the `TeamManager`.
class HeroesLayerBehaviour : public CoachedLayer {
public:
    static Ref<HeroesLayerBehaviour> SharedInstance;  // only while the screen is open

    Ref<SceneObject> contentTr;
    Ref<HeroInfoPaperBehaviour> heroInfoPaperBehaviour;
    Ref<SceneObject> popupWindowTr, unlockedHeroDetailWindowPrefab, heroResetConfirmWindowPrefab;
    Ref<SceneObject> exitBtnEyeCathcer;

    RefList<HeroThumb> heroThumbs;
    Ref<SceneObject> unlockedHeroDetailWindowGO, heroResetConfirmWindowGO;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Data::HeroData> GetSelected() const;  // absent with an empty squad, until one is tapped
    Ref<HeroThumb> GetHeroThumb(Ref<Data::HeroData> hero) const;
    void RefreshHeroInfoPaper(Ref<Data::HeroData> hero);

    // ---- all thumbnails
    void Refresh();
    void SetAllThumbUnselected();
    void SetAllThumbInactive() { SetThumbsUsable(false); }
    void SetAllThumbActive() { SetThumbsUsable(true); }

    void ShowUnlockedHeroDetailWindow(Ref<Data::HeroData> hero);
    void CloseUnlockedHeroDetailWindow();
    void ShowHeroResetConfirmationWindow();
    DESCRIBED

private:
    void SetThumbsUsable(bool usable);
};

}  // namespace GVLEngine::LocationStage::Heroes
