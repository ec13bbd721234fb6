/*
 * Fills the wheel for the two kinds of screw box. An item's id packs a rarity and a size, and the
 * methods here unpack it again to build the model, find the rarity or work out an amount. The base
 * class calls them when it prepares the strip, changes state or gets a new middle item.
 */
#include "crate/wheel/CrateOpeningWheelScrew.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheels.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "engine/math/Math.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

GameObject& CCrateOpeningWheelScrew::CreateReward(GameObject& parent, int id) const {
    return crateStage::AddMesh(parent, "Screws", CCrateOpeningScrew::FromId(id).BuildMesh()).Object();
}

ERarity CCrateOpeningWheelScrew::RarityOf(int id) const {
    return CCrateOpeningScrew::FromId(id).Rarity;
}

void CCrateOpeningWheelScrew::OpenWheelMenu() {
    Manager->MenuManager->OpenWheelScrew(CrateOpeningData);
}

// Shows the amount really won, taken from the queued reward, and not the one worked out for the
// wheel. The reward must be there and hold at least one currency; `at` throws on an empty list.
void CCrateOpeningWheelScrew::OpenShowcaseMenu() {
    const SCurrency won = Manager->QueuedReward->CurrencyRewards.at(0);
    Manager->MenuManager->OpenShowcaseScrew(CrateOpeningData, CConfigStaticRewards::GetRarityFromScrew(won.Id),
                                            won.Value);
}

int CCrateOpeningWheelScrew::GetScrewReward(CCrateOpeningScrew screw) const {
    const auto multiplier = CrateOpeningData->RewardId == ERewardId::AdvancedScrewBox
                                ? EScrewMultiplier::ShopBigScrewsBox
                                : EScrewMultiplier::ShopScrewsBox;
    const int base =
        CConfigStatic::Screw().GetBaseNumberOfScrewsForRewards(screw.Rarity, CrateOpeningData->Region, multiplier);
    // Rounded down after multiplying: a base of 25 at a size factor of 1.5 gives 37.
    return CMath::FloorToInt(CConfigStatic::Screw().GetScrewSizeToMultiplier(screw.ScrewSize) *
                             static_cast<float>(base));
}

std::vector<CCrateOpeningItemBase> CCrateOpeningWheelScrew::GetInitWheelItems() const {
    const ERewardId box = CrateOpeningData->RewardId;
    if (box != ERewardId::ScrewBox && box != ERewardId::AdvancedScrewBox) {
        LogError(Format("{0} is not a screw box, so the wheel is empty", box));
        // An empty list makes PrepareWheel stop early, so a wrong box leaves a bare wheel and a
        // log entry.
        return {};
    }
    const auto& table = CConfigStatic::Screw();
    std::vector<CCrateOpeningItemBase> items;
    for (const CScrewPattern& pattern :
         box == ERewardId::ScrewBox ? table.GetScrewBoxItems() : table.GetAdvancedScrewBoxItems()) {
        // Only the id and rarity are set here; PrepareWheel adds the object for each copy and the
        // queue sets the index.
        items.push_back({CCrateOpeningScrew::GetScrewId(pattern.Rarity, pattern.Size), pattern.Rarity});
    }
    return items;
}

// Runs at each step of the wheel, so the amount in the menu follows the item that is passing the
// middle.
void CCrateOpeningWheelScrew::ShowInMenu(const CCrateOpeningItemBase& middle) {
    Manager->MenuManager->Menu<CMenuWheelScrew>().UpdateScrew(GetScrewReward(CCrateOpeningScrew::FromId(middle.Id)),
                                                              middle.Rarity);
}

} // namespace tramvik
