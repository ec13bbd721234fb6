#include "menus/passes/buy/BuyTransportPassMainReward.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

CBuyTransportPassMainReward& CBuyTransportPassMainReward::Build(GameObject& root) {
    constexpr float FootHeight = 176;
    constexpr float PictureSize = 360;
    constexpr float FlagSize = 44;
    auto& reward = root.Add<CBuyTransportPassMainReward>();
    const kit::Node card(root);
    card.Paint(theme::Card, theme::CardCorner).Clip(theme::CardCorner);
    const auto art = card.Box("Art").Fill({.bottom = FootHeight}).Paint({.bottom = theme::White.Shaded(0.92f)});
    art.Tint(theme::Sand);
    kit::Rays(art.Box("Shine").Fill().Clip(), 900, theme::White.WithAlpha(0.5f)).Add<CTweener>(tweenAssets::SwingIn());
    reward.title =
        card.Label("Title", theme::Heading.Wrapped()).Dock(anchor::Bottom, 96, {theme::Gap, theme::Gap, 0, 80});

    const auto addLook = [&](const char* name) {
        const auto look = card.Box(name).Fill();
        look.Add<CanvasGroup>().SetShown(false);
        return look;
    };
    const auto addPicture = [&](const kit::Node& look) {
        const auto picture = look.Icon("Picture", PictureSize).At(anchor::Center, {0, FootHeight / 2});
        picture.Tappable().Get<Button>().OnClick.AddListener(Bind(&reward, &CBuyTransportPassMainReward::OpenPreview));
        return picture;
    };
    // Centred, so that the eye stands in the middle of a row without a rarity.
    const auto addFoot = [&](const kit::Node& look) {
        const auto foot =
            look.Row("Foot", theme::Gap).Align(anchor::Center).Dock(anchor::Bottom, 72, Padding::All(theme::Gap));
        return foot;
    };
    const auto addEye = [&](const kit::Node& foot) {
        const auto eye = kit::IconButton(foot, "Eye", kit::Role::Navigate, "👁️", theme::SmallButtonHeight);
        eye.Get<Button>().OnClick.AddListener(Bind(&reward, &CBuyTransportPassMainReward::OpenPreview));
    };

    const auto vehicle = addLook("Vehicle");
    reward.vehicleCG = vehicle;
    reward.vehicleIcon = addPicture(vehicle);
    const auto vehicleFoot = addFoot(vehicle);
    reward.vehicleRarityIcon = vehicleFoot.Part<CUiRarityIconWithBg>("Rarity", FlagSize);
    reward.vehicleRarityText = vehicleFoot.Label("RarityName", theme::SmallStrong);
    addEye(vehicleFoot);

    const auto crate = addLook("Crate");
    reward.crateCG = crate;
    reward.crateIcon = addPicture(crate);
    const auto crateFoot = addFoot(crate);
    const auto crateRarity = crateFoot.Row("RarityOfCrate", theme::Gap).Hug();
    reward.rarityCrateCG = crateRarity.Add<CanvasGroup>();
    reward.crateRarityIcon = crateRarity.Part<CUiRarityIconWithBg>("Rarity", FlagSize);
    reward.crateRarityText = crateRarity.Label("RarityName", theme::SmallStrong);
    addEye(crateFoot);

    const auto building = addLook("Building");
    reward.buildingCG = building;
    reward.buildingIcon = addPicture(building);
    addEye(addFoot(building));

    const auto currency = addLook("Currency");
    reward.currencyCG = currency;
    reward.currencyIcon =
        currency.Icon("Picture", PictureSize).At(anchor::Center, {0, FootHeight / 2}).Add<CCurrencyIcon>();

    const auto frame = addLook("Frame");
    reward.frameCG = frame;
    reward.frameIcon = frame.Icon("Picture", PictureSize).At(anchor::Center, {0, FootHeight / 2});
    return reward;
}

} // namespace tramvik
