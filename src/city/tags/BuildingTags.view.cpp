#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "city/tags/UiNameTagBuildingApproval.h"
#include "city/tags/UiNameTagBuildingState.h"
#include "city/tags/UiNameTagCityHall.h"
#include "city/tags/UiNameTagCityPromotion.h"
#include "city/tags/UiNameTagSpecialBuildings.h"
#include "core/assets/Looks.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

CUiNameTagBuildingState& CUiNameTagBuildingState::Build(GameObject& root) {
    constexpr float RingSize = 36;
    // There are dozens in a town, so they are small; a finger still finds them.
    constexpr float FingerRoom = 11;
    auto& tag = root.Add<CUiNameTagBuildingState>();
    const auto bubble = tag.BuildBubble(tag.BuildContent()).Pad({3, 3, 3, 17});
    const auto face = bubble["Face"].Paint(
        {.corners = theme::Round, .shadowColor = theme::Shadow, .shadowOffset = {0, -3}, .shadowBlur = 8});
    face.Get<Image>().raycastPadding = Padding::All(-FingerRoom);
    const auto ring = bubble["Icon"].Size(RingSize, RingSize).Paint(theme::Confirm, theme::Round);
    const auto picture = ring.Icon("State", 24).At(anchor::Center, {0, -1});
    tag.pin = {face, bubble["Tail"]};
    tag.outlineImage = ring;
    tag.icon = picture;
    tag.bounce = CUiNameTagAnimationTween(picture);
    const auto countdown = bubble.Row("Countdown", 0).Pad({.right = 12}).Hidden();
    tag.countdown = countdown;
    tag.nameTagText = countdown.Part<CUiNameTagText>("Time", ENameTagTextType::Standard);
    return tag;
}

CUiNameTagBuildingApproval& CUiNameTagBuildingApproval::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagBuildingApproval>();
    const auto content = tag.BuildContent();
    // Behind a long name, such as the company's, nobody would find it.
    tag.Object().Get<Canvas>().SetSortingOrder(canvasOrder::NameTags + 1);
    const auto floating = content.Box("Place").Size(96, 104).Column("Floating", 0).At(anchor::Bottom);
    const auto bubble = tag.BuildBubble(floating, 80).Pad({7, 7, 7, 21});
    const auto picture = bubble["Icon"].Paint(theme::Confirm, theme::InsetCorner).Icon("Sign", 58).At(anchor::Center);
    tag.icon = picture;
    tag.iconMultiImage = picture.Add<CMultiImage>(std::vector{IconSprite(Symbol::Check), IconSprite("🏆")});
    tag.iconMultiImage->Init();
    tag.icon->SetSprite(tag.iconMultiImage->sprites.front());
    tag.hover = CUiNameTagAnimationTween(floating);
    // It stays where it is, so that a sign which floats beside a button does not come and go.
    tag.tutorialRectTransform = kit::Node(root)["Place"];
    return tag;
}

CUiNameTagVehicleBuilding& CUiNameTagVehicleBuilding::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagVehicleBuilding>();
    const auto bubble = tag.BuildBubble(tag.BuildContent(), 96).Pad({2, 2, -4, 10});
    tag.upgradeState = bubble.Part<CUiNameTagUpgradeState>("UpgradeState");
    return tag;
}

CUiNameTagHeadquarters& CUiNameTagHeadquarters::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagHeadquarters>();
    const auto bubble = tag.BuildBubble(tag.BuildContent(), 52);
    bubble["Icon"]
        .Paint(theme::Navigate, theme::InsetCorner)
        .Label("HQ", theme::OnColor(theme::SmallStrong), kit::Literal("HQ"))
        .Fill();
    tag.nameTagText = bubble.Part<CUiNameTagText>("Name", ENameTagTextType::Standard);
    tag.upgradeState = bubble.Part<CUiNameTagUpgradeState>("UpgradeState");
    const auto marker = kit::Marker(bubble).At(anchor::TopRight, {18, 18}).Hidden();
    marker.Add<CTweener>(tweenAssets::Pulse());
    tag.marker = marker;
    return tag;
}

CUiNameTagItemWorkshop& CUiNameTagItemWorkshop::Build(GameObject& root) {
    auto& item = root.Add<CUiNameTagItemWorkshop>();
    item.BuildRing(72);
    item.materialWrapper = kit::Node(root)
                               .Part<CUiMaterialWrapper>("Item", 56.f, CUiMaterialWrapper::EBackground::None)
                               .At(anchor::Center);
    return item;
}

CUiNameTagWorkshop& CUiNameTagWorkshop::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagWorkshop>();
    const auto bubble = tag.BuildBubble(tag.BuildContent());
    tag.icon->SetSprite(IconSprite("🛠️"));
    tag.materialItem = bubble.Part<CUiNameTagItemWorkshop>("Merge").Hidden();
    tag.nameTagText = bubble.Part<CUiNameTagText>("Time", ENameTagTextType::Standard);
    tag.upgradeState = bubble.Part<CUiNameTagUpgradeState>("UpgradeState");
    return tag;
}

CUiNameTagCityHallCoin& CUiNameTagCityHallCoin::Build(GameObject& root) {
    auto& coin = root.Add<CUiNameTagCityHallCoin>();
    const auto disc = kit::Node(root).Size(84, 84).Hidden();
    disc.Paint({.corners = theme::Round,
                .bottom = theme::Sand,
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -5},
                .shadowBlur = 20})
        .Solid();
    disc.Add<CUiNameTagButtonCityHall>().highlights = {disc};
    disc.Icon("Icon", 64, SpriteOf(ECurrency::SoftCurrency)).At(anchor::Center).Add<CTweener>(tweenAssets::Wiggle());
    return coin;
}

CUiNameTagCityHall& CUiNameTagCityHall::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagCityHall>();
    const auto content = tag.BuildContent(theme::GapSmall);
    tag.cityHallCoin = content.Part<CUiNameTagCityHallCoin>("Coin");
    const auto bubble = tag.BuildBubble(content, 48);
    tag.icon->SetSprite(IconSprite("👥"));
    tag.nameTagText = bubble.Part<CUiNameTagText>("Population", ENameTagTextType::Standard);
    tag.upgradeState = bubble.Part<CUiNameTagUpgradeState>("UpgradeState");
    return tag;
}

CUiNameTagCoin& CUiNameTagCoin::Build(GameObject& root) {
    constexpr float StateTagHeight = 82;
    auto& tag = root.Add<CUiNameTagCoin>();
    const auto coin = tag.BuildContent().Pad({.bottom = StateTagHeight}).Part<CUiNameTagCityHallCoin>("Coin");
    tag.coin = coin;
    tag.tutorialRectTransform = coin;
    return tag;
}

CUiNameTagCityPromotion& CUiNameTagCityPromotion::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagCityPromotion>();
    const auto bubble = tag.BuildBubble(tag.BuildContent(), 72);
    tag.icon->SetSprite(IconSprite("🎁"));
    tag.specificContentsMap = {
        {ECityPromotion::OfferWall, bubble.Icon("OfferWall", 72, SpriteOf(ECurrency::HardCurrency))}};
    const auto texts = bubble.Column("Texts", 0).Align(anchor::Left);
    tag.nameTagText = texts.Part<CUiNameTagText>("Bonus", ENameTagTextType::Standard, 34.f);
    tag.infoText = texts.Part<CUiNameTagText>("Free", ENameTagTextType::Standard, 24.f);
    tag.infoText->SetTextColor(theme::Confirm);
    return tag;
}

} // namespace tramvik
