#include "crate/menus/CrateOpeningRarityManager.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "crate/menus/PityGatchaDisplay.h"
#include "engine/math/Math.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

CCrateOpeningRarityManager& CCrateOpeningRarityManager::Build(GameObject& root) {
    auto& list = root.Add<CCrateOpeningRarityManager>();
    const auto card = kit::Card(kit::Node(root).Width(360).Hug()).Column(theme::GapSmall).Pad(theme::Gap);
    card.Label("Title", theme::Caption, "CrateOpening.Chances");
    for (const ERarity rarity :
         {ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic, ERarity::Legendary}) {
        const auto row = card.Row(EnumName(rarity), theme::GapSmall);
        const auto flag = row.Part<CUiRarityIconWithBg>("Flag", 40.0f);
        row.Label("Name", theme::Body.Left(), Format("Rarity.{0}.Name", ToUnderlying(rarity))).Grow();
        list.rows.push_back({rarity, flag, row.Label("Chance", theme::Strong)});
    }
    list.pity = card.Part<CPityGatchaDisplay>("Pity");
    return list;
}

void CCrateOpeningRarityManager::SetRewardRarities(ERewardId reward) {
    const CRewardDataBase* row = CConfigStatic::Rewards().Find(reward);
    const auto* generated = row ? row->As<CRewardGenerated>() : nullptr;
    Object().SetActive(generated != nullptr);
    if (!generated) {
        return;
    }
    const bool isBoosted = CConfigStaticStoreSortiment::IsLiveEventReward(reward);
    for (const auto& [rarity, flag, label] : rows) {
        flag->SetRarity(rarity, EFlagType::Horizontal, isBoosted);
        const auto listed = std::ranges::find(generated->sortedRarities, rarity, &SGeneratedRarity::rarity);
        label->SetText(Format(
            "{0}%", listed == generated->sortedRarities.end() ? 0 : CMath::RoundToInt(listed->dropChance * 100)));
    }
    pity->Set(reward);
    pity->Object().SetActive(pity->IsKnown());
}

} // namespace tramvik
