/*
 * Writes a row's name and switches on either of two backgrounds; neither call switches the other
 * background off.
 */
#include "game/startup/ui/DeployableParamName.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Utils {

FIELDS(DeployableParamName, name, primaryBG, newBG)

void DeployableParamName::SetName(const std::string& text) { name->text = text; }
void DeployableParamName::SetPrimaryBG() { SetActive(primaryBG, true); }
void DeployableParamName::SetNewBG() { SetActive(newBG, true); }

}  // namespace GVLEngine::Utils
