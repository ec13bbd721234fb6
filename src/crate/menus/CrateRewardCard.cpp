#include "crate/menus/CrateRewardCard.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

void CCrateRewardCard::Construct(CPlayerDataWeekendMiniEventManager& weekend) {
    miniEventManager = weekend;
}

void CCrateRewardCard::SetVehicle(EVehicleId vehicle) {
    const auto& table = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = table.RequireVehicle(vehicle);
    Fill(row.Rarity, SpriteOf(vehicle), NameOf(vehicle), SpriteOf(row.Type),
         Format("{0}/{1}", table.GetInitialCapacity(row.Rarity), table.GetMaxCapacity(row)));
    rarityIcon->SetRarity(row.Rarity, EFlagType::Vertical, row.IsBoosted);
    if (row.IsBoosted) {
        PaintBackground(theme::Sand, theme::RarityColor(row.Rarity));
    }
}

void CCrateRewardCard::SetRegion(ERegion region) {
    regionNumber->Object().SetActive(region != ERegion::None);
    regionNumber->SetRegionNumber(ToUnderlying(region));
}

void CCrateRewardCard::SetScrew(ERarity screwRarity, int amount, bool isCompensation, std::string_view prefix) {
    const ECurrency screw = CConfigStaticRewards::GetScrewByRarity(screwRarity);
    const auto bonus = isCompensation
                           ? miniEventManager->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles)
                           : std::nullopt;
    const int base = bonus ? CMath::RoundToInt(static_cast<float>(amount) / (*bonus + 1)) : amount;
    Fill(screwRarity, SpriteOf(screw), Tr("CrateOpening.Screws"), nullptr, Format("{0}{1}", prefix, base));
    if (bonus) {
        SetSticker(Format("+{0}", amount - base), theme::Special);
    }
}

void CCrateRewardCard::SetItem(EMaterialId material, int amount, ERarity rarityOfSet) {
    Fill(ERarity::None, SpriteOf(material), NameOf(material), nullptr, Format("x{0}", amount));
    PaintBackground(rarityOfSet);
}

void CCrateRewardCard::SetSticker(const std::string& words, Color color) {
    sticker->SetActive(!words.empty());
    sticker->Get<Image>().SetColor(color);
    stickerText->SetText(words);
}

void CCrateRewardCard::StampSticker() {
    Transform& stamp = sticker->GetTransform();
    tweens::Kill(stamp);
    stamp.SetLocalScale(4);
    tweens::Scale(stamp, 1.3f, 0.45f).SetEase(Ease::OutBounce);
}

void CCrateRewardCard::PaintBackground(ERarity shownRarity) {
    if (shownRarity == ERarity::None) {
        // Without a rarity it would have the colour of the common ones.
        PaintBackground(theme::Panel, theme::Panel);
        return;
    }
    const Color color = theme::RarityColor(shownRarity);
    PaintBackground(theme::Lighter(color, 0.75f), theme::Lighter(color, 0.3f));
}

void CCrateRewardCard::PaintBackground(Color top, Color bottom) {
    background->SetShape({.corners = theme::ButtonCorner, .top = top, .bottom = bottom});
}

void CCrateRewardCard::Fill(ERarity shownRarity, SpritePtr sprite, const std::string& title, SpritePtr kind,
                            const std::string& value) {
    rarity = shownRarity;
    const bool hasRarity = rarity != ERarity::None;
    PaintBackground(rarity);
    rarityIcon->SetRarity(rarity, EFlagType::Vertical);
    picture->SetSprite(std::move(sprite));
    rarityText->Object().SetActive(hasRarity);
    rarityText->SetText(hasRarity ? RichText::Capitals(NameOf(rarity)) : "");
    rarityText->SetColor(theme::RarityColor(rarity).Shaded(0.8f));
    rewardName->SetText(title);
    kindIcon->Object().SetActive(kind != nullptr);
    kindIcon->SetSprite(std::move(kind));
    amountText->SetText(value);
    sticker->SetActive(false);
    regionNumber->Object().SetActive(false);
}

} // namespace tramvik
