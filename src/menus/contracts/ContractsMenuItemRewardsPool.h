#pragma once

#include "config/materials/SpecialItemType.h"
#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

class CContractsMenuRewardList;
class CPlayerDataManagerFacade;
class CRewardTile;
class GameObject;
class Graphic;
struct CContractRewardsItem;
struct SRewardLook;

/// One reward of a contract: a picture over an amount.
class CContractsMenuItemRewardsPoolItem final : public UiComponent {
public:
    enum class ESpecialIcon { None, Xp, LeaguePoints };

    static CContractsMenuItemRewardsPoolItem& Build(GameObject& root);

    void RegisterRewardList(CContractsMenuRewardList& list);
    void SetSpecialReward(ESpecialIcon id, int amount, Color valueColor);
    void SetMaterialReward(ESpecialItemType itemType, int maxDropCount, Color valueColor, int bonusValue);
    void SetMaterialReward(SMaterial data);
    void SetCurrencyReward(SCurrency data);
    void AddParticleSource(CPlayerDataContractsManager::CRewardsParticleSource& sources) const;

private:
    struct SContent {
        ECurrency currency = ECurrency::None;
        EMaterialId material = EMaterialId::None;
        ESpecialItemType specialItemType = ESpecialItemType::None;
        ESpecialIcon specialIcon = ESpecialIcon::None;
    };

    void SetData(const SContent& shown, const SRewardLook& look);
    void SetValueRange(int from, int to, Color valueColor);
    void ShowRewardList();

    Ref<CContractsMenuRewardList> rewardList;
    Ref<CRewardTile> tile;
    /// The whole tile answers for its "i".
    Ref<Graphic> hitArea;
    Ref<GameObject> infoMark;
    SContent content;
};

/// The row of what collecting a contract gives.
class CContractsMenuItemRewardsPool final : public UiComponent {
public:
    static CContractsMenuItemRewardsPool& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CContractsMenuRewardList& list);

    void SetRewards(EContractType contractType, const CContractRewardsItem& contractRewards);
    CPlayerDataContractsManager::CRewardsParticleSource GetParticleSources() const;

private:
    CContractsMenuItemRewardsPoolItem& NextTile();
    void AddSpecialItem(ESpecialItemType itemType);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CContractsMenuRewardList> rewardList;
    std::vector<Ref<CContractsMenuItemRewardsPoolItem>> tiles;
    size_t tilesInUse = 0;
};

} // namespace tramvik
