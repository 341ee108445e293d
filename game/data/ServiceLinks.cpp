#include "game/data/ServiceLinks.h"

namespace GVLEngine::Data {

Ref<AchievementsLink> AchievementsLink::SharedInstance;
Ref<WeeklyChallengeLink> WeeklyChallengeLink::SharedInstance;

}  // namespace GVLEngine::Data
