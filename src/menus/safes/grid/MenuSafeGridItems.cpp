/*
 * Lays out what broken boxes have uncovered, either from the stored tier in Repaint or hit by hit
 * through RevealNewItemPart. A key has one view per sector, which gathers its parts until the last
 * one sends it to the safe. A special item has a view per cell, and a tap on it goes to the
 * special item controller. Views come from a pool in which the active flag of the object tells
 * whether one is taken. Init must come before the rest, as the tab supplies the data, the
 * container and the safe.
 */
#include "menus/safes/grid/MenuSafeGridItems.h"

#include "art/pictures/SafePictures.h"
#include "engine/injection/ContainerInjector.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/grid/MenuSafeGridItem.h"
#include "menus/safes/grid/MenuSafeSpecialItemBehaviourController.h"
#include "menus/safes/grid/SafeGridPlaces.h"
#include "menus/safes/vault/MenuSafesSafe.h"
#include "platform/base/Lists.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CMenuSafeGridItems::Init(CMenuLiveEventMiniGameSafes& tab) {
    parent = tab;
}

// The maps are emptied together with the views; an entry left behind would point to a view that
// Take may give to another item.
void CMenuSafeGridItems::Clear() {
    activeKeys.clear();
    activeSpecialItems.Clear();
    for (const auto& [area, items] : pool) {
        for (const Ref<CMenuSafeGridItem>& item : items) {
            Return(*item);
        }
    }
}

void CMenuSafeGridItems::Repaint() {
    Clear();
    for (const CMenuSafeGridSectorHandler& handler : parent->Locator().GetHandlers()) {
        for (const CMenuSafeSectorPosition& position : handler.AllPositions()) {
            const auto stored = parent->ActiveTier().GetCell(position.GridPosition);
            // Cells without a find, and special items already used, leave nothing to draw.
            if (!stored || stored->Part == EMiniGameSafeItemPart::None || stored->IsUsed) {
                continue;
            }
            const bool isKey = handler.IsKeyPartPositionRevealed(position.GridPosition);
            // A complete key is already in the safe. Laying its parts again would end in
            // RevealKeyPart sending it there once more.
            if (isKey && handler.IsKeyCompletelyRevealed()) {
                continue;
            }
            // Used for special items; a key takes the item and size assigned to its sector
            // instead.
            const CStaticCfgItemWrapper found{{stored->Item, stored->RewardId}, safes::ItemSize(stored->Item)};
            RevealNewItemPart({.SectorUid = handler.Sector().SectorUid,
                               .GridPosition = position.GridPosition,
                               .ItemPart = stored->Part,
                               .StaticCfgData = isKey ? handler.Sector().AssignedKey : found,
                               .IsKeyRotated = isKey && handler.TryIsKeyRotated()});
        }
    }
}

void CMenuSafeGridItems::RevealNewItemPart(const CMiniGameSafeSectorHit& hit) {
    if (hit.IsSpecialItemFound()) {
        RevealNewSpecialItem(hit);
    } else {
        RevealKeyPart(hit);
    }
}

CMenuSafeGridItem& CMenuSafeGridItems::Take(SGrid2 size) {
    // Only the area picks the list, so a key of 3 by 1 and one of 1 by 3 share the views of 3
    // cells.
    auto& items = pool[size.Area()];
    const auto free = std::ranges::find_if(items, [](const auto& item) { return !item->Object().IsActiveSelf(); });
    if (free != items.end()) {
        (*free)->Object().SetActive(true);
        return **free;
    }
    // Views are built upright: a size of 3 by 1 is built as 1 by 3, and InitialSet turns it.
    const bool isRotated = size.width > size.height;
    const Template<CMenuSafeGridItem> source("Item", &CMenuSafeGridItem::Build,
                                             isRotated ? SGrid2{size.height, size.width} : size);
    return *items.emplace_back(CContainerInjector::InstantiateTemplate(*parent->DiContainer, source, Object()));
}

void CMenuSafeGridItems::Return(CMenuSafeGridItem& item) {
    item.Object().SetActive(false);
}

CMenuSafeGridItem& CMenuSafeGridItems::Lay(const CMiniGameSafeSectorHit& hit) {
    CMenuSafeGridItem& item = Take(hit.StaticCfgData.Size);
    item.Object().SetName(Format("{0} {1}", hit.StaticCfgData.Item.Id, hit.GridPosition));
    item.InitialSet(hit.StaticCfgData, safeGrid::GetAnchoredPositionFromItemOrigin(hit), hit.IsKeyRotated);
    return item;
}

void CMenuSafeGridItems::RevealNewSpecialItem(const CMiniGameSafeSectorHit& hit) {
    CMenuSafeGridItem& item = Lay(hit);
    const ERewardId reward = hit.StaticCfgData.Item.Reward;
    // A find without a reward is the bomb. Its amount of 0 keeps the number hidden, since that
    // shows from 2 upwards.
    const SRewardLook look = reward == ERewardId::None
                                 ? SRewardLook(IconSprite("💣"), 0)
                                 : SRewardLook(reward, parent->PlayerDataFacade->Progress->HighestUnlockedRegion());
    item.SetItemPart(0, look.picture);
    const auto use = [this, cell = hit.GridPosition] { UseSpecialItem(cell); };
    item.ShowSpecialGraphics(look.amount, Bind(this, use));
    activeSpecialItems.Set(hit.GridPosition, item);
}

void CMenuSafeGridItems::RevealKeyPart(const CMiniGameSafeSectorHit& hit) {
    // The lookup adds an empty entry for a new sector, so the first part lays the view and later
    // parts land on the same one.
    Ref<CMenuSafeGridItem>& item = activeKeys[hit.SectorUid];
    if (!item) {
        item = Lay(hit);
    }
    const EMiniGameSafeItem key = hit.StaticCfgData.Item.Id;
    item->SetItemPart(safes::ToIndex(hit.ItemPart), SafePictures::OfKeyPart(key, hit.ItemPart));
    if (item->AllPartsRevealed()) {
        // The flight is started while the view still lies in place, since its middle is the
        // starting point. The erase comes last because `item` refers to the entry that it removes.
        parent->Safe().AnimateKeyToSafe(key, item->MiddlePoint(), hit.IsKeyRotated);
        Return(*item);
        activeKeys.erase(hit.SectorUid);
    }
}

void CMenuSafeGridItems::UseSpecialItem(SInt2 cell) {
    CMenuSafeGridItem& item = *activeSpecialItems.At(cell);
    // The item is locked by the callback, not by the tap, so it stays tappable until the
    // controller really acts.
    parent->SpecialItems().Process(cell, item.MiddlePoint(), Bind(&item, [&item] { item.SetInteractable(false); }));
}

// Does nothing for a cell without a special item. The view stays active and in the map until
// Clear, so Take cannot hand it out during the fade.
void CMenuSafeGridItems::FadeOutSpecialItem(SInt2 cell) {
    if (const auto* item = activeSpecialItems.Find(cell)) {
        (*item)->FadeOutSpecialItemGraphics();
    }
}

void CMenuSafeGridItems::HideSpecialItems() {
    for (const auto& [cell, item] : activeSpecialItems) {
        item->FadeOutSpecialItemGraphics();
    }
}

} // namespace tramvik
