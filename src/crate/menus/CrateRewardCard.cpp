#include "crate/menus/CrateRewardCard.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "game/assets/Looks.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WeekendEventBonus.h"

namespace tramvik {

CCrateRewardCard& CCrateRewardCard::Build(GameObject& root, float width) {
    auto& card = root.Add<CCrateRewardCard>();
    const auto body = kit::Card(kit::Node(root).Width(width).Hug()).Column(4);
    body.Pad({theme::GapSmall, theme::GapSmall, theme::GapSmall, theme::Gap});
    const auto art = body.Box("Art").Height(width * 0.52f).Paint(theme::White, theme::ButtonCorner);
    card.background = art;
    card.picture = art.Icon("Picture", 0).Size(width * 0.78f, width * 0.48f).At(anchor::Center, {});
    const auto sticker = kit::Badge(art, "Sticker", theme::Danger).At(anchor::TopLeft, {6, -6}).Hidden();
    card.sticker = sticker;
    card.stickerText = sticker.Object().FindInChildren<Label>(Inactive::Include);
    card.rarityText = body.Label("Rarity", theme::SmallStrong);
    card.rewardName = body.Label("Name", theme::Strong.Wrapped());
    const auto row = body.Row("Amount", theme::GapSmall).Align(anchor::Center);
    card.kindIcon = row.Icon("Kind", 40);
    card.amountText = row.Label("Value", theme::Strong);
    return card;
}

void CCrateRewardCard::SetVehicle(EVehicleId vehicle) {
    const auto& table = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = table.RequireVehicle(vehicle);
    Fill(row.Rarity, SpriteOf(vehicle), NameOf(vehicle), SpriteOf(row.Type),
         Format("{0}/{1}", table.GetInitialCapacity(row.Rarity), table.GetMaxCapacity(row)));
    if (row.IsBoosted) {
        rarityText->SetText(Tr("CrateOpening.Boosted", rarityText->Text()));
    }
}

void CCrateRewardCard::SetScrew(ERarity screwRarity, int amount, bool isCompensation) {
    const ECurrency screw = CConfigStaticRewards::GetScrewByRarity(screwRarity);
    const auto bonus = isCompensation
                           ? miniEventManager->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles)
                           : std::nullopt;
    const int base = bonus ? CMath::RoundToInt(static_cast<float>(amount) / (*bonus + 1)) : amount;
    Fill(screwRarity, SpriteOf(screw), NameOf(screw), nullptr, Format("x{0}", base));
    if (bonus) {
        SetSticker(Format("+{0}", amount - base));
    }
}

void CCrateRewardCard::SetItem(EMaterialId material, int amount) {
    Fill(ERarity::None, SpriteOf(material), NameOf(material), nullptr, Format("x{0}", amount));
}

void CCrateRewardCard::SetSticker(const std::string& words) {
    sticker->SetActive(!words.empty());
    stickerText->SetText(words);
}

void CCrateRewardCard::Fill(ERarity shownRarity, SpritePtr sprite, const std::string& title, SpritePtr kind,
                            const std::string& value) {
    rarity = shownRarity;
    const bool hasRarity = rarity != ERarity::None;
    background->SetColor(hasRarity ? theme::Lighter(theme::RarityColor(rarity), 0.45f) : theme::Sky);
    picture->SetSprite(std::move(sprite));
    rarityText->Object().SetActive(hasRarity);
    rarityText->SetText(hasRarity ? "<uppercase>" + NameOf(rarity) + "</uppercase>" : "");
    rarityText->SetColor(theme::RarityColor(rarity).Shaded(0.8f));
    rewardName->SetText(title);
    kindIcon->Object().SetActive(kind != nullptr);
    kindIcon->SetSprite(std::move(kind));
    amountText->SetText(value);
    SetSticker({});
}

} // namespace tramvik
