/*
 * Builds and fills the card that leads from an earlier region's list to the shop. The pool handler
 * asks ShouldBeVisible on each refresh and, if it holds, appends an item that carries a region but
 * no vehicle. Set keeps that region, and GoToShop reads it when the button is pressed.
 */
#include "menus/vehicles/VehiclesMenuCrateFromPreviousRegion.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "core/assets/Looks.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/RewardId.h"
#include "ui/goto/GoToShop.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

CVehiclesMenuCrateFromPreviousRegion& CVehiclesMenuCrateFromPreviousRegion::Build(GameObject& root) {
    auto& offer = root.Add<CVehiclesMenuCrateFromPreviousRegion>();
    const auto card = kit::Card(root).Fill().Column(theme::GapSmall).Pad(theme::Gap).Tint(theme::Sand);
    // The clip keeps the turning rays inside the rounded corners of the card.
    const auto light = card.Box("Light").Fill().Clip(theme::CardCorner);
    kit::Rays(light, 520, theme::White.WithAlpha(0.7f))
        .At(anchor::Center, {0, 56})
        .Add<CTweener>(tweenAssets::SlowSpin());
    const auto art = card.Box("Art").Grow();
    offer.crateImage = art.Icon("Crate", theme::IconHuge);
    art["Crate"].Add<CTweener>(tweenAssets::Pulse());
    offer.regionNumber = art.Part<CUiRegionIcon>("Region", theme::IconMedium).At(anchor::TopLeft);
    card.Label("Text", theme::SmallStrong, "VehicleMenu.PreviousRegionCrate");
    kit::SmallButton(card, "GoToShop", kit::Role::Navigate, "VehicleMenu.ToShop")
        .Get<Button>()
        .OnClick.AddListener(Bind(&offer, &CVehiclesMenuCrateFromPreviousRegion::GoToShop));
    return offer;
}

bool CVehiclesMenuCrateFromPreviousRegion::ShouldBeVisible(const CPlayerDataManagerFacade& player, ERegion region) {
    // The comparison is strict, so the newest region never gets an offer. With the highest
    // unlocked region at 3, regions 1 and 2 qualify while they still have missing vehicles, and 3
    // does not.
    return region < player.Progress->HighestUnlockedRegion() &&
           player.Vehicles->GetMissingVehiclesFromRegion(region, true) > 0;
}

void CVehiclesMenuCrateFromPreviousRegion::Set(const std::shared_ptr<CVehiclesMenuItemData>& data) {
    crateImage->SetSprite(SpriteOf(ERewardId::VehicleBox));
    // The click listener is bound once in Build and takes no argument, so the region has to be
    // kept here for it.
    region = data->Region;
    regionNumber->SetRegionNumber(ToUnderlying(region));
}

void CVehiclesMenuCrateFromPreviousRegion::GoToShop() {
    SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToBoxOfRegion(region));
}

} // namespace tramvik
