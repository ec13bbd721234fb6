#pragma once

#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/MaterialId.h"
#include <cstdint>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataEvolution;
class CPlayerDataEvolutionMergeDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class RectTransform;

/// The workshops, where three evolution items merge into one of the next star.
class CPlayerDataEvolutionManager final : public CPlayerDataManagerBase<CPlayerDataEvolution>, public Disposable {
public:
    using Merge = CPlayerDataEvolutionMergeDecorator;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& handler, CPlayerDataTimer& timer, CPlayerDataManagerFacade& managers);
    void Initialize() override;
    void Dispose() override;

    bool IsEvolutionLocked() const;
    bool HaveMaterialToMerge(EMaterialId itemToEvolve) const;
    bool HaveSoftCurrencyToMerge(int starsCount) const;
    bool HaveCurrencyToSpeedupMerge(EMaterialId evolutionItem, std::int64_t secondsLeft) const;
    Nullable<Merge> GetRunningMerge(int workshopGuid) const;
    bool IsMergeRunning(int workshopGuid) const { return GetRunningMerge(workshopGuid) != nullptr; }
    float GetMergingSpeedMultiplier(int workshopGuid) const;
    /// In seconds; `stars` is that of the items that go in.
    std::int64_t GetMergingDuration(int workshopGuid, int stars) const;
    EMaterialId GetItemThatCanBeMerged() const;

    /// Empty when it is refused.
    Nullable<Merge> RequestStartEvolutionItemMerge(int workshopGuid, EMaterialId itemRequiredToMerge);
    void RequestClaimEvolutionItemMerge(int workshopGuid, bool isSpeedUp,
                                        RectTransform* rewardItemParticleSource = nullptr,
                                        RectTransform* currencyExplosionOnSpeedup = nullptr);

private:
    template <class Response> void OnMergeResponse(const Response& response);

    std::vector<std::shared_ptr<Merge>> evolutionMergeItemDecorators;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
};

} // namespace tramvik
