/*
 * Rebuilds the front page each time the layer is enabled. The communities corner follows the
 * player's two bonus claims, the date line takes the current UTC day, and the news items go in
 * list order to the blocks that BlockFor supplies. The same pass marks the news as read.
 */
#include "game/meta/pages/GrimvaleNewsLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/pages/GVLStory.h"
#include "game/meta/pages/NewsLayerBehaviour.h"

namespace GVLEngine::LocationStage::GrimvaleNews {

FIELDS(GrimvaleNewsLayerBehaviour, todayTxt, headlineStory, leadStory2, leadStory3, secondaryStoryPrefab,
       secondaryStoriesTr, tertiaryStoriesTr, communityBonusesWaitForActionGO, communitiesGO, wrongCodeWarningPrefab,
       typeTheCodeWarningPrefab)
OPERATIONS(GrimvaleNewsLayerBehaviour, ClickDiscord, ClickReddit)

Ref<GrimvaleNewsLayerBehaviour> GrimvaleNewsLayerBehaviour::SharedInstance;

void GrimvaleNewsLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void GrimvaleNewsLayerBehaviour::OnEnable() {
    Data::PlayerSaveableMetaData& player = DataManager::SharedInstance->PlayerData()->saveables;
    const bool hasBothBonuses = player.isCommunityBonusDiscordClaimed && player.isCommunityBonusRedditClaimed;
    SetActive(communityBonusesWaitForActionGO, !hasBothBonuses);
    SetActive(communitiesGO, hasBothBonuses);
    todayTxt->text = LongDate(Time::UtcNow());

    int index = 0;
    // The index also counts items past the ninth; BlockFor has no block for them, so they are
    // skipped.
    for (const Shared<Data::GVLNews>& news : DataManager::SharedInstance->NewsData()->newsList)
        if (const Ref<GVLStory> block = BlockFor(index++)) block->Show(news);
    // The exchange sets the flag and returns its old value, so a save is requested only if the
    // news was still unread.
    if (!std::exchange(player.hasReadTheLatestNews, true)) TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

Ref<GVLStory> GrimvaleNewsLayerBehaviour::BlockFor(int index) {
    // Items 0 to 2 take the authored blocks, 3 to 5 a new copy under secondaryStoriesTr, and 6 to
    // 8 one under tertiaryStoriesTr, from the same prefab.
    if (index < 3) return std::array{headlineStory, leadStory2, leadStory3}[index];
    if (index >= 9) return nullptr;
    return MakeCopy(secondaryStoryPrefab, index < 6 ? secondaryStoriesTr : tertiaryStoriesTr)->Get<GVLStory>();
}

void GrimvaleNewsLayerBehaviour::ShowWarning(Ref<SceneObject> prefab) {
    // Both kinds of warning share this one reference, so a new warning replaces whichever is
    // showing.
    Destroy(wrongCodeWarningGO);
    wrongCodeWarningGO = MakeCopy(prefab, object);
}

void GrimvaleNewsLayerBehaviour::ClickDiscord() { FollowLink("Click4", "chatInvite"); }

void GrimvaleNewsLayerBehaviour::ClickReddit() { FollowLink("Click4", "forum"); }

}  // namespace GVLEngine::LocationStage::GrimvaleNews
