#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/input/InputLock.h"
#include "core/modes/GameModeData.h"
#include "engine/timers/Timer.h"
#include "platform/base/Callback.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/rewards/ParticleSourcePositions.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuStartupQueue;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataPremiumSupportManager;
class CPlayerDataTimer;
class CPlayerDataToRequestManager;
class RectTransform;
enum class EGameMode : int;
enum class EPromoCodeState : int;
struct CClaimQueuedRewardResponse;
struct CHitPurchaseResponseBase;
struct CPremiumPassDataDto;
struct CRewardSeenResponse;
struct CValidatePurchaseResponse;

/// Presents the rewards that the server holds, one after another, and confirms each once it has been seen.
class CPlayerDataQueuedRewardsManager final : public CPlayerDataManagerBase<CPlayerDataQueuedRewards> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& handler, CGameModeManager& gameModes, CMainMenu& menu,
                   CPlayerDataManagerFacade& managers, CPlayerDataPremiumSupportManager& premiumSupport,
                   CMenuStartupQueue& queue, CPlayerDataTimer& timer, CPlayerDataToRequestManager& requested);
    void Initialize() override;

    bool IsAnyRewardInQueue() const { return data->QueuedReward != nullptr; }
    /// The same, or one that the server has yet to hand over.
    bool IsAnyRewardWaiting() const;
    /// The region of its product, if that names one.
    static ERegion GetRewardRegion(const CPlayerQueuedReward& reward);

    /// Applies the answer to any request that grants a reward.
    void HandlePurchase(const CHitPurchaseResponseBase& response, bool processNext);
    /// Presents the next reward, or asks the server for it.
    void ProcessNext();
    void ClaimReward(std::shared_ptr<CPlayerQueuedReward> reward,
                     const std::optional<CParticleSourcePositions>& source = {});
    void ClaimDynamicReward(const CPlayerDataQueuedDynamicReward& reward);
    void ClaimMultiSpinReward(const CPlayerMultiSpinReward& reward);
    void ConfirmReward(CPlayerQueuedReward& reward);
    void ConfirmReward(const CPlayerMultiSpinReward& reward);
    /// A feature has presented this vehicle itself. If the server queues it too, it is confirmed without a second show.
    void SetVehicleShown(EVehicleId vehicle) { shownVehicles.Add(vehicle); }

    /// Opens a reward whose contents are not drawn yet. Once they are, it is presented like any other.
    void RequestDynamicReward(const std::string& guid, ERegion region);
    /// Buys ten crates, each for `price`. `onBought` shows them; they wait until `ClaimMultiCrate`.
    void RequestBuyMultiCrate(EProductId product, ERegion region, SCurrency price,
                              Action<const CPlayerMultiSpinReward&> onBought);
    /// Hands over what a crate held. The caller then confirms the reward.
    void GrantCrate(const CPlayerQueuedReward& reward, FunctionRef<RectTransform*(int index, int count)> sourceOf);
    /// Hands over a vehicle that the game gives by name, once it has been shown. Whoever owns it gets screws.
    void GrantVehicle(EVehicleId vehicle, ERegion region, FunctionRef<RectTransform*(int index, int count)> sourceOf);
    /// The screws in place of a second one.
    std::vector<SCurrency> GetCompensation(EVehicleId vehicle, ERegion region) const;
    /// Those that the reward brings, or what is due for a vehicle that the player has got since it was drawn.
    std::vector<SCurrency> GetCompensation(const CPlayerQueuedReward& reward) const;
    /// Hands over the contents of the ten crates, and confirms them.
    void ClaimMultiCrate(const CPlayerMultiSpinReward& reward, FunctionRef<RectTransform*(ECurrency)> currencySource,
                         FunctionRef<RectTransform*(EMaterialId)> materialSource);
    /// `currencies` are those that the code promised. They are taken back if it is refused after all.
    void RequestClaimPromoCode(const std::string& code, const std::vector<SCurrency>& currencies,
                               RectTransform* particlesSource, Action<EPromoCodeState> onRefused);

    /// Lets a purchase's own animation play before its reward is shown.
    void InsertDelay(float seconds);
    /// Where the next currency gain starts. Adds to what was set before.
    void SetLastSource(const CParticleSourcePositions& positions);

private:
    void OnLoadingDone();
    void OnGameModeChange(EGameMode gameMode);
    void ProcessNextOnceFree();
    void AskForMoreOnceFree();
    void RequestNextReward();
    void OnNextRewardResponse(CClaimQueuedRewardResponse& response);
    void OnRewardSeen(const std::string& guid, CRewardSeenResponse& response);
    void ApplyPurchase(const CHitPurchaseResponseBase& response);
    void ApplyValidatedPurchase(const CValidatePurchaseResponse& response);
    void FinishPayment(const CValidatePurchaseResponse& response);
    void ReportRealMoney(const CValidatePurchaseResponse& response) const;
    void ApplyPremiumPass(const CPremiumPassDataDto& pass);
    void ReportCrate(const CHitPurchaseResponseBase& response) const;
    void AddCurrencies(const CPlayerQueuedReward& reward, const std::optional<CParticleSourcePositions>& source);
    void AddCurrencies(const std::vector<SCurrency>& gains, FunctionRef<RectTransform*(int index, int count)> sourceOf);
    void UpdateChallenge(ERewardId reward, ERegion region);
    void ShowCrates(GameModeDataPtr shown);
    /// It holds a vehicle that the player has taken. Until it is confirmed, the server's fleet lacks that, so it
    /// waits for no film or animation.
    bool IsAlreadyShown(const CPlayerQueuedReward& reward) const;
    /// True when `claim` has to wait, and has been put on the timer.
    bool TryPostpone(Action<> claim);
    /// False once the scene is being left.
    bool IsOpeningCrates() const;
    /// Not in the crate scene, whose menus present the rewards.
    void LockInputIfNeeded();
    void UnlockInput();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPlayerDataPremiumSupportManager> premiumSupportManager;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataTimer> globalTimer;
    TimerId nextTry{};
    bool isShowingCrates = false; ///< Since their scene was asked for, until a map comes.
    std::optional<CParticleSourcePositions> lastSourceTransform;
    OrderedSet<EVehicleId> shownVehicles;
    CInputLock inputLock{"QueuedRewardsManager"};
    /// The game time before which no reward is presented.
    float delayEnd = 0;
};

} // namespace tramvik
