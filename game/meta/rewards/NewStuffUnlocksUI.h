#pragma once
#include "game/Common.h"
#include "game/data/campaign/StarRewardData.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine::LocationStage::UnlockEvents {

// Presents a new hero, support item or adventure, and then flies it to the menu button where it is found from now on.
// Whoever made the window waits until it has destroyed itself. It never comes again, so what it brings is given when it
// opens.
class NewStuffUnlocksUI : public Component {
public:
    static Ref<NewStuffUnlocksUI> SharedInstance;

    Ref<SceneObject> contentGO, flashGO;
    Ref<Image> picture;
    Ref<Text> nameTxt, descriptionTxt;  // these three come from the records
    Data::StarRewardType rewardType{};
    Ref<Data::HeroData> heroData;
    Ref<Data::AdventureData> adventureData;  // the new one, or the new hero's
    Ref<Data::SupportItemTable> deployableData;

    void OnWake() override;
    void OnEnable() override;

    void ClickContinue();
    DESCRIBED

private:
    void GiveWhatComesWithIt();
    void Present(const std::string& name, const std::string& description, Ref<SceneObject> icon);
    Routine Closing();
    Routine SendHero();
    Routine SendSupportItem();
    Routine SendAdventure();
};

}  // namespace GVLEngine::LocationStage::UnlockEvents
