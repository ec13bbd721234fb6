/*
 * Keeps the percentage by which the next hit is made to find nothing. PrepareData comes first,
 * because the recount over stored cells and the later steps read the config it stores.
 */
#include "playerdata/safes/MenuSafeGridMissController.h"

#include <algorithm>

#include "playerdata/safes/MenuSafeGridSectorHandler.h"

namespace tramvik {

void CMenuSafeGridMissController::PrepareData(const CConfigStaticSafeMissChance& safe) {
    config = safe;
    chanceToMiss = config.BaseChance;
}

void CMenuSafeGridMissController::CalculateInitialState(std::span<const CMenuSafeGridSectorHandler> handlers) {
    int chance = config.BaseChance;
    for (const CMenuSafeGridSectorHandler& handler : handlers) {
        for (const CMenuSafeSectorPosition& position : handler.AllPositions()) {
            chance += position.IsRevealed ? ChangeAfter(position.ItemPart) : 0;
        }
    }
    // Clamped once, after the sum, whereas Adjust clamps at each hit. With a base of 90 and steps
    // of 20, a find and then a miss recount to 90, but step to 100 and then 80.
    SetChance(chance);
}

void CMenuSafeGridMissController::Adjust(EMiniGameSafeItemPart foundItemPart) {
    SetChance(chanceToMiss + ChangeAfter(foundItemPart));
}

int CMenuSafeGridMissController::ChangeAfter(EMiniGameSafeItemPart foundItemPart) const {
    return foundItemPart == EMiniGameSafeItemPart::None ? -config.OnMissDecrease : config.OnHitIncrease;
}

void CMenuSafeGridMissController::SetChance(int percent) {
    chanceToMiss = std::clamp(percent, 0, 100);
}

} // namespace tramvik
