/*
 * Fills the strip with the configured crate items, rates each by its size, and hands the current
 * box to the wheel menu and then to the showcase. An item travels as a plain id, which
 * GetSpecialItem turns back into an item for the model, the rarity and the showcase. All three
 * thus show the item of the queued reward once its id is asked for.
 */
#include "crate/wheel/CrateOpeningWheelSpecialItem.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheels.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

GameObject& CCrateOpeningWheelSpecialItem::CreateReward(GameObject& parent, int id) const {
    return crateStage::AddMesh(parent, "Parts", CCrateOpeningSpecialItem::BuildMesh(GetSpecialItem(id))).Object();
}

ERarity CCrateOpeningWheelSpecialItem::RarityOf(int id) const {
    return CConfigStaticSpecialItem::GetSpecialItemRarity(GetSpecialItem(id).Size);
}

void CCrateOpeningWheelSpecialItem::OpenWheelMenu() {
    Manager->MenuManager->OpenWheelSpecialItem(CrateOpeningData);
}

void CCrateOpeningWheelSpecialItem::OpenShowcaseMenu() {
    Manager->MenuManager->OpenShowcaseSpecialItem(CrateOpeningData, GetSpecialItem(Manager->GetRewardId()));
}

std::vector<CCrateOpeningItemBase> CCrateOpeningWheelSpecialItem::GetInitWheelItems() const {
    // Any other kind of box is logged and gets no items at all, so callers must cope with an empty
    // list.
    if (CrateOpeningData->RewardId != ERewardId::SpecialItemBox) {
        LogError(Format("{0} is not a box of special items, so the wheel is empty", CrateOpeningData->RewardId));
        return {};
    }
    std::vector<CCrateOpeningItemBase> items;
    for (const CSpecialItem& item : CConfigStatic::SpecialItem().GetSpecialItemCrateItems()) {
        items.push_back({CCrateOpeningSpecialItem::GetSpecialItemId(item),
                         CConfigStaticSpecialItem::GetSpecialItemRarity(item.Size)});
    }
    return items;
}

void CCrateOpeningWheelSpecialItem::ShowInMenu(const CCrateOpeningItemBase& middle) {
    Manager->MenuManager->Menu<CMenuWheelSpecialItem>().UpdateSpecialItem(CCrateOpeningSpecialItem::FromId(middle.Id));
}

// The null and empty checks come first, since front() needs a filled list. For a won id the result
// refers into the queued reward, so use it before that reward is replaced.
const CSpecialItem& CCrateOpeningWheelSpecialItem::GetSpecialItem(int id) const {
    // What was won need not be on the strip.
    const bool isWon =
        Manager->QueuedReward && !Manager->QueuedReward->SpecialItems.empty() && id == Manager->GetRewardId();
    return isWon ? Manager->QueuedReward->SpecialItems.front() : CCrateOpeningSpecialItem::FromId(id);
}

} // namespace tramvik
