#include "crate/menus/CrateRewardCard.h"

#include "art/kit/Kit.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

Vec2 CCrateRewardCard::PictureSize(float width) {
    return {width - 2 * theme::GapSmall, width * 0.54f};
}

CCrateRewardCard& CCrateRewardCard::Build(GameObject& root, float width) {
    auto& card = root.Add<CCrateRewardCard>();
    const auto body = kit::Card(kit::Node(root).Width(width).Hug()).Column(4);
    body.Pad({theme::GapSmall, theme::GapSmall, theme::GapSmall, theme::Gap});
    const auto art = body.Box("Art").Height(PictureSize(width).y).Paint(theme::White, theme::ButtonCorner);
    card.background = art;
    card.picture = art.Icon("Picture", 0).Size(width * 0.8f, width * 0.5f).At(anchor::Center, {});
    card.cover = art.Box("Cover").Fill();
    card.rarityIcon = art.Part<CUiRarityIconWithBg>("Flag", width * 0.15f).At(anchor::TopRight, {-theme::Gap, 0});
    card.regionNumber = art.Part<CUiRegionIcon>("Region", 48.0f).At(anchor::BottomLeft, {6, 6}).Hidden();
    const auto sticker = kit::Badge(art, "Sticker", theme::Danger).At(anchor::TopLeft, {6, -6}).Hidden();
    card.sticker = sticker;
    card.stickerText = sticker["Text"];

    const TextStyle& type = width >= 320 ? theme::Heading : width >= 240 ? theme::Strong : theme::SmallStrong;
    card.rarityText = body.Label("Rarity", theme::SmallStrong);
    card.rewardName = body.Label("Name", type.Wrapped());
    const auto row = body.Row("Amount", theme::GapSmall).Align(anchor::Center);
    card.kindIcon = row.Icon("Kind", 40);
    card.amountText = row.Label("Value", type);
    return card;
}

} // namespace tramvik
