/*
 * Turns rows of numbers into cells of text, with optional parts for bonus, recent change and next
 * level. Names and values go into separate parents, so a row lines up only because Add makes one
 * cell in each. Clear empties both before a redraw.
 */
#include "game/meta/heroes/StatSheet.h"

#include "engine/data/Fields.h"
#include "game/startup/ui/DeployableParamName.h"
#include "game/startup/ui/DeployableParamValue.h"

#include <fmt/format.h>

namespace GVLEngine::LocationStage {

FIELDS(StatSheet, parameterNameTr, parameterValueTr, parameterNamePrefab, parameterValuePrefab, topLevelText)

namespace {

// But for the dust that the difference of two floats leaves.
std::string Exact(float value, bool isPercent) {
    // A share of 0.125 gives "12.5%". Other values are rounded to four decimals, so 1.3f - 1.2f
    // shows as 0.1.
    return isPercent ? fmt::format("{:.1f}%", value * 100) : fmt::format("{:g}", std::round(value * 1e4f) / 1e4f);
}

// The smaller it is, the more decimals it gets.
std::string Rounded(float value) {
    const float size = std::abs(value);
    // For example, 0.456 gives "0.46", 12.34 gives "12.3" and 250 stays "250".
    return size < 100 ? fmt::format("{:.{}f}", value, size < 1 ? 2 : 1) : fmt::format("{:g}", value);
}

void ShowBonus(Utils::DeployableParamValue& cell, const StatSheet::Row& row) {
    // A share is shown only when the bonus raises it, while a plain value is also shown when it is
    // lower, as long as it is above zero.
    if (row.isPercent && row.withBonus > row.current) cell.SetWithBonus("(" + Exact(row.withBonus, true) + ")");
    if (!row.isPercent && row.withBonus > 0 && row.withBonus != row.current)
        cell.SetWithBonus("(" + Rounded(row.withBonus) + ")");
}

void ShowChange(Utils::DeployableParamValue& cell, const StatSheet::Row& row) {
    if (row.change == 0) return;
    const std::string text =
        (row.change > 0 ? "+" : "") + (row.isPercent ? fmt::format("{:.1f}", row.change * 100) : Rounded(row.change));
    // The sign decides together with the direction that is good: a change of -2 counts as an
    // improvement where smaller is better.
    if ((row.change > 0) == row.isGreaterBetter) cell.ShowChangeUp(text);
    else cell.ShowChangeDown(text);
}

}  // namespace

void StatSheet::Clear() {
    parameterNameTr->DestroyChildren();
    parameterValueTr->DestroyChildren();
}

void StatSheet::Add(const Row& row) {
    MakeCopy(parameterNamePrefab, parameterNameTr)->Get<Utils::DeployableParamName>()->SetName(row.name);
    Utils::DeployableParamValue& cell =
        *MakeCopy(parameterValuePrefab, parameterValueTr)->Get<Utils::DeployableParamValue>();
    cell.SetCurrent(Exact(row.current, row.isPercent));
    ShowBonus(cell, row);
    ShowChange(cell, row);
    // From 10 to 12.5 the cell says "+2.5". A next value that is equal or lower hides it.
    if (!row.next) cell.SetNext(topLevelText);
    else if (*row.next > row.current) cell.SetNext("+" + Exact(*row.next - row.current, row.isPercent));
    else cell.HideNext();
}

}  // namespace GVLEngine::LocationStage
