#include "menus/contracts/ContractsMenuItemRewardsPool.h"

#include "art/kit/Icons.h"
#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/materials/SpecialItemType.h"
#include "core/assets/Resources.h"
#include "engine/logging/Debug.h"
#include "menus/contracts/ContractsMenuRewardList.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/ContractItem.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

SpritePtr CollageOf(ESpecialItemType itemType) {
    switch (itemType) {
    case ESpecialItemType::VehicleRepairItem:
        return IconSprite("🧰");
    case ESpecialItemType::BuildingUpgrade:
        return IconSprite("🏗️");
    case ESpecialItemType::Evolution:
        return IconSprite(IconRecipe{.emoji = "⚙️", .badge = "⭐"});
    default:
        CDebug::LogError(Format("A contract's reward of type {0} has no icon", itemType));
        return nullptr;
    }
}

} // namespace

CContractsMenuItemRewardsPoolItem& CContractsMenuItemRewardsPoolItem::Build(GameObject& root) {
    auto& item = root.Add<CContractsMenuItemRewardsPoolItem>();
    item.tile =
        CRewardTile::Build(root, {.iconSize = theme::IconMedium, .amountText = theme::SmallStrong, .prefix = ""});
    const kit::Node body(root);
    item.hitArea =
        OnTap(body.Tappable(), Bind(&item, &CContractsMenuItemRewardsPoolItem::ShowRewardList)).Get<Graphic>();
    const auto mark =
        body["Picture"].Box("Info").Size(28, 28).At(anchor::TopRight, {14, 4}).Paint(theme::Navigate, theme::Round);
    mark.Icon("Sign", 16, Symbol::Info).At(anchor::Center);
    item.infoMark = mark.Solid();
    return item;
}

void CContractsMenuItemRewardsPoolItem::RegisterRewardList(CContractsMenuRewardList& list) {
    rewardList = list;
}

void CContractsMenuItemRewardsPoolItem::SetSpecialReward(ESpecialIcon id, int amount, Color valueColor) {
    SetData({.specialIcon = id}, {IconSprite(id == ESpecialIcon::Xp ? "⭐" : "🏆"), amount});
    tile->AmountLabel().SetColor(valueColor);
}

void CContractsMenuItemRewardsPoolItem::SetMaterialReward(ESpecialItemType itemType, int maxDropCount, Color valueColor,
                                                          int bonusValue) {
    SetData({.specialItemType = itemType}, {CollageOf(itemType), 0});
    SetValueRange(bonusValue + 1, maxDropCount + bonusValue, valueColor);
}

void CContractsMenuItemRewardsPoolItem::SetMaterialReward(SMaterial data) {
    SetData({.material = data.Id}, data);
}

void CContractsMenuItemRewardsPoolItem::SetCurrencyReward(SCurrency data) {
    SetData({.currency = data.Id}, data);
}

void CContractsMenuItemRewardsPoolItem::SetData(const SContent& shown, const SRewardLook& look) {
    content = shown;
    tile->Show(look);
    tile->AmountLabel().SetColor(theme::Ink);
    const bool isSurprise = content.specialItemType != ESpecialItemType::None;
    hitArea->raycastTarget = isSurprise;
    infoMark->SetActive(isSurprise);
}

void CContractsMenuItemRewardsPoolItem::SetValueRange(int from, int to, Color valueColor) {
    tile->ShowText(from == to ? CValueFormatter::ToStringIntFormat(from) : Format("{0} - {1}", from, to));
    tile->AmountLabel().SetColor(valueColor);
}

void CContractsMenuItemRewardsPoolItem::ShowRewardList() {
    rewardList->Show(tile->Icon().GetRectTransform(), content.specialItemType);
}

void CContractsMenuItemRewardsPoolItem::AddParticleSource(
    CPlayerDataContractsManager::CRewardsParticleSource& sources) const {
    RectTransform* source = &GetRectTransform();
    if (content.currency != ECurrency::None) {
        sources.AddCurrencyParticleSource(content.currency, source);
    } else if (content.material != EMaterialId::None) {
        sources.AddMaterialParticleSource(content.material, source);
    } else if (content.specialIcon == ESpecialIcon::LeaguePoints) {
        sources.AddLpParticleSource(source);
    } else if (content.specialIcon == ESpecialIcon::Xp) {
        sources.AddXpParticleSource(source);
    } else {
        sources.AddGachaItemParticleSource(source);
    }
}

CContractsMenuItemRewardsPool& CContractsMenuItemRewardsPool::Build(GameObject& root) {
    kit::Node(root).Row(theme::GapLarge).Align(anchor::Center).Add<CanvasGroup>();
    return root.Add<CContractsMenuItemRewardsPool>();
}

void CContractsMenuItemRewardsPool::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CContractsMenuItemRewardsPool::Init(CContractsMenuRewardList& list) {
    rewardList = list;
}

void CContractsMenuItemRewardsPool::SetRewards(EContractType contractType,
                                               const CContractRewardsItem& contractRewards) {
    using ESpecialIcon = CContractsMenuItemRewardsPoolItem::ESpecialIcon;
    tilesInUse = 0;
    if (contractRewards.Xp > 0) {
        const bool isBoosted = facade->WeekendMiniEvents->IsEventWithBoostActive(EWeekendEventBonus::MoreXp);
        NextTile().SetSpecialReward(ESpecialIcon::Xp, contractRewards.Xp,
                                    isBoosted ? CResources::Instance().ConfigColors.WeekendMiniEventValue.color
                                              : theme::Ink);
    }
    if (contractRewards.LeaguePoints > 0) {
        NextTile().SetSpecialReward(ESpecialIcon::LeaguePoints, contractRewards.LeaguePoints, theme::Ink);
    }
    const ESpecialItemType itemType = contractRewards.MaterialRewardsType;
    const bool isSurprise = itemType == ESpecialItemType::VehicleRepairItem ||
                            itemType == ESpecialItemType::BuildingUpgrade || itemType == ESpecialItemType::Evolution;
    if (contractType == EContractType::Vip && isSurprise) {
        AddSpecialItem(itemType);
    } else {
        for (const SMaterial& reward : contractRewards.RewardMaterials) {
            if (reward.Value > 0) {
                NextTile().SetMaterialReward(reward);
            }
        }
    }
    for (const SCurrency& reward : contractRewards.RewardCurrency) {
        if (reward.Value > 0) {
            NextTile().SetCurrencyReward(reward);
        }
    }
    for (size_t i = 0; i < tiles.size(); ++i) {
        tiles[i]->Object().SetActive(i < tilesInUse);
    }
}

void CContractsMenuItemRewardsPool::AddSpecialItem(ESpecialItemType itemType) {
    const int maxDropCount = itemType == ESpecialItemType::Evolution
                                 ? 1
                                 : CConfigStatic::VipContracts()
                                       .GetSpecialItemRewardRange(itemType, facade->Progress->HighestUnlockedRegion())
                                       .ValueMax();
    const int bonus = facade->Contracts->MiniEvents.GetBonusMaterial(EContractType::Vip);
    NextTile().SetMaterialReward(
        itemType, maxDropCount,
        bonus != 0 ? CResources::Instance().ConfigColors.WeekendMiniEventValue.color : theme::Ink, bonus);
}

CContractsMenuItemRewardsPoolItem& CContractsMenuItemRewardsPool::NextTile() {
    if (tilesInUse == tiles.size()) {
        tiles.emplace_back(
            Template<CContractsMenuItemRewardsPoolItem>("Reward", &CContractsMenuItemRewardsPoolItem::Build)
                .Instantiate(Object()));
        tiles.back()->RegisterRewardList(*rewardList);
    }
    return *tiles[tilesInUse++];
}

CPlayerDataContractsManager::CRewardsParticleSource CContractsMenuItemRewardsPool::GetParticleSources() const {
    CPlayerDataContractsManager::CRewardsParticleSource sources;
    for (size_t i = 0; i < tilesInUse; ++i) {
        tiles[i]->AddParticleSource(sources);
    }
    return sources;
}

} // namespace tramvik
