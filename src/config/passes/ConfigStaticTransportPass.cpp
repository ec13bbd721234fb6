/*
 * Looks up season themes and picks the next one: the first in the rotation after the current entry
 * that the player's level admits, or else the first from the start.
 */
#include "config/passes/ConfigStaticTransportPass.h"

#include "config/ConfigLog.h"
#include "config/TableLookup.h"
#include "platform/base/Lists.h"

namespace tramvik {

const CTransportPassSpecialReward* CTransportPassSpecialRewards::Get(int index) const {
    return FindRow(SpecialRewards, &CTransportPassSpecialReward::Index, index);
}

const CConfigStaticTransportPassContent* CConfigStaticTransportPass::GetPreset(ETransportPassPreset preset) const {
    return FindRow(presets, &CConfigStaticTransportPassContent::PassPreset, preset);
}

std::pair<const CConfigStaticTransportPassContent*, int>
CConfigStaticTransportPass::GetPassContents(int playerLevel, int currentPassIndex) const {
    // With three presets and a current index of 2, the first start is 3, so that loop is empty and
    // the search wraps to 0. The second round covers the whole order, so the current preset can
    // come again.
    for (const int start : {std::max(0, currentPassIndex + 1), 0}) {
        for (int index = start; index < CountOf(PresetsOrder); ++index) {
            const auto* content = GetPreset(PresetsOrder[index]);
            if (content->UnlockLevel <= playerLevel) {
                return {content, index};
            }
        }
    }
    LogConfigError("No transport pass is open at player level {0}; the season has none", playerLevel);
    return {nullptr, 0};
}

} // namespace tramvik
