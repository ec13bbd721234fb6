/*
 * Runs the delivery game on the client and keeps it in step with the server. A placement or a
 * return changes the tier, the row and the currency here at once and is then sent; the answer goes
 * through the modified-data handler and may bring a new tier. Construct has to come before
 * Initialize, which already reads the facade. The active tier's number can run ahead of the tiers
 * that have arrived, and placements and returns do nothing while it does.
 */
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/di/Container.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/minigames/DeliveryNegotiationHits.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationsZT.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

using Negotiation = CPlayerDataStandaloneDeliveryNegotiationMiniGame;

// Restores a game from the server's data. PatienceManager may subscribe to the base class's event
// here because the base is built before the members. A last row with empty slots is one the player
// was still filling: from A, None, B the materials in hand become A and B. A full last row leaves
// none in hand.
Negotiation::CPlayerDataStandaloneDeliveryNegotiationMiniGame(const CDeliveryNegotiationDto& dto)
    : CBaseStandaloneMiniGame(dto.ActiveBoosters), AttemptTiersManager(dto),
      PatienceManager(*this, dto.LastPatienceRegenerationTime), activeTier(dto.ActiveTier) {
    for (const CDeliveryNegotiationTierDto& tier : dto.Tiers) {
        tiersMap.Set(tier.Tier, std::make_shared<Tier>(tier));
    }
    if (const auto* lastRow = AttemptTiersManager.GetLast()) {
        GetTier(activeTier)->RefreshAttemptMaterials(lastRow->Materials);
        if (lastRow->IsInProgress()) {
            currentTierMaterials = lastRow->Materials;
            std::erase(currentTierMaterials, EMaterialId::None);
        }
    }
}

void Negotiation::Construct(Container& container, CModifiedDataHandler& modifiedData,
                            CPlayerDataManagerFacade& playerDataManagerFacade) {
    modifiedDataHandler = modifiedData;
    facade = playerDataManagerFacade;
    container.Inject(PatienceManager);
}

// The direct call at the end sets the notification for the present amount, since the subscription
// only reacts to later changes.
void Negotiation::Initialize() {
    facade->Currency->OnChangeSpecific[PatienceManager.CurrencyType] +=
        Bind(this, &Negotiation::RefreshPatienceNotification);
    RefreshPatienceNotification();
}

void Negotiation::Dispose() {
    facade->Currency->OnChangeSpecific[PatienceManager.CurrencyType] -=
        Bind(this, &Negotiation::RefreshPatienceNotification);
    PatienceManager.Dispose();
    OnTierChanged.RemoveAllListeners();
    OnMaterialAssigned.RemoveAllListeners();
}

const CConfigStaticMiniGameDeliveryNegotiation& Negotiation::GetServerConfig() {
    return *CConfigStatic::StandaloneMiniGames().GetMiniGame<CConfigStaticMiniGameDeliveryNegotiation>(
        EStandAloneMiniGame::DeliveryNegotiation);
}

bool Negotiation::IsTutorialDone() const {
    return facade->Progress->TutorialStateDeliveryNegotiation() == ETutorialStateDeliveryNegotiation::Done ||
           HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::StandaloneMiniGame);
}

// Returns null for a number that has no tier. Code that may run while the next tier is awaited
// checks IsWaitingForTier first, which also avoids the error line.
auto Negotiation::GetTier(int tier) const -> Nullable<Tier> {
    const auto found = tiersMap.GetOr(tier);
    if (!found) {
        CDebug::LogError(Format("The negotiation has no deal {0}", tier));
    }
    return found;
}

auto Negotiation::GetAllMaterials(std::optional<int> tier) const -> ItemList<Material> {
    const auto found = GetTier(tier.value_or(activeTier));
    return found ? found->AllMaterials() : ItemList<Material>();
}

// The flag lifts only the check against currentTierMaterials. Materials of a recorded row that
// still has empty slots are left out in either case.
auto Negotiation::GetAvailableMaterials(std::optional<int> tier, bool skipDuplicatesCheck) const -> ItemList<Material> {
    const auto found = GetTier(tier.value_or(activeTier));
    ItemList<Material> available = found ? found->AvailableMaterials() : ItemList<Material>();
    const auto* lastRow = AttemptTiersManager.GetLast();
    std::erase_if(available, [&](const auto& material) {
        return (!skipDuplicatesCheck && Contains(currentTierMaterials, material->MaterialId)) ||
               (lastRow && lastRow->IsInProgress() && Contains(lastRow->Materials, material->MaterialId));
    });
    return available;
}

ECustomer Negotiation::GetAdvisorForCurrentTier() const {
    return IsWaitingForTier() ? ECustomer::None : GetTier(activeTier)->Advisor;
}

// Applies the placement without waiting for the answer. Depending on the result, the tier is
// finished, the full row is recorded and a new one begun, or the row simply goes on.
void Negotiation::RequestAssignMaterialToSlot(EMaterialId id, int slotIndex, std::int64_t assignedTimeInSecs,
                                              bool isComplete, RectTransform* particlesTransform) {
    const auto tier = FindActiveTier();
    if (!tier) {
        return;
    }
    // Has to be tested before the material is set, because afterwards the slots would no longer
    // all be empty.
    if (tier->Tier == 1 &&
        std::ranges::all_of(tier->AttemptMaterials(), [](EMaterialId each) { return each == EMaterialId::None; })) {
        CAnalytics::DeliveryNegotiationMiniGameFirstDeliveryStart();
    }
    if (IsTutorialDone()) {
        tier->TrySetMaterial(slotIndex, id);
    } else {
        tier->TrySetMaterialForTutorial(slotIndex, id);
    }
    currentTierMaterials.push_back(id);
    AttemptTiersManager.SetAttemptedMaterialStatus();

    // Comes before the isComplete case, so a row that solves the tier is not recorded as one more
    // attempt: FinishTier clears the rows anyway.
    if (tier->AvailableMaterials().empty()) {
        FinishTier(*tier, particlesTransform);
    } else if (isComplete) {
        AttemptTiersManager.AddNewAttemptTier(*tier);
        currentTierMaterials.clear();
    }

    const auto onAnswer = [this, assignedTimeInSecs](CHitDeliveryNegotiationAttemptAddNewMaterialsResponse& response) {
        OnAssignResponse(response, assignedTimeInSecs);
    };
    // The hint's slot is read after the branches above, so the request carries the new one if this
    // placement ended a row, and 0 if it ended the tier.
    CServerHitsExtensions::SendHit(CHitDeliveryNegotiationAttemptAddNewMaterialsRequest(
                                       {id, slotIndex, assignedTimeInSecs}, AttemptTiersManager.TargetCheckSlotIndex),
                                   Bind(this, onAnswer));
    // The local tier is still the one that received the material, even when FinishTier has moved
    // activeTier on. In that case OnTierChanged, if the next tier is there, fires before
    // OnMaterialAssigned.
    if (const auto material = tier->GetMaterial(id)) {
        OnMaterialAssigned.Invoke(*material);
    }
}

// Reports and pays first, then moves on, since Reset wipes the rows that the count needs. The
// final row was not recorded, hence the one added: 4 slots solved after 2 completed rows give 3
// attempts and a product of 12.
void Negotiation::FinishTier(const Tier& tier, RectTransform* source) {
    const int slots = CountOf(tier.AllMaterials());
    const int attempts = AttemptTiersManager.CountCompleted() + 1;
    CAnalytics::DeliveryNegotiationMiniGameDeliveryFinished(slots, attempts, slots * attempts);
    facade->Currency->AddCurrencyAmount(CConfigStaticMiniGameDeliveryNegotiation::CompleteTierCurrency, source);
    ++activeTier;
    AttemptTiersManager.Reset();
    currentTierMaterials.clear();
    // If the next tier is not there yet, RegisterNewGeneratedTier raises the event when it
    // arrives.
    if (!IsWaitingForTier()) {
        OnTierChanged.Invoke(*GetTier(activeTier));
    }
}

void Negotiation::OnAssignResponse(const CHitDeliveryNegotiationAttemptAddNewMaterialsResponse& response,
                                   std::int64_t assignedTime) {
    modifiedDataHandler->SyncData(response.ModifiedData);
    // A point that came back after the placement is one that the server has not counted yet.
    const auto [local, server] = facade->Currency->GetCurrency(PatienceManager.CurrencyType);
    // With 5 shown and 4 from the server, a point regained at 1000 and a placement at 990, the
    // server's copy is raised to 5. Only a gap of exactly one is closed; with a larger gap, or a
    // regeneration before the placement, both copies stay as they are.
    if (std::abs(local - server) == 1 && PatienceManager.LastPatienceRegenerationTime >= assignedTime) {
        facade->Currency->SetCurrencyAmount(PatienceManager.CurrencyType, local, EPlayerDataType::Remote);
    }
    if (response.NewGeneratedTier) {
        RegisterNewGeneratedTier(*response.NewGeneratedTier);
    }
}

// Takes the material out of the three places that hold it: the list in hand, the recorded row if
// that is unfinished, and the tier. Leaving it in one of the first two would keep it out of
// GetAvailableMaterials.
void Negotiation::RequestReturnMaterialFromSlot(EMaterialId materialId) {
    const auto tier = FindActiveTier();
    if (!tier) {
        return;
    }
    RemoveFirst(currentTierMaterials, materialId);
    AttemptTiersManager.RemoveFromRowInProgress(materialId);
    tier->ReturnMaterial(materialId);
    facade->Currency->AddCurrencyAmount(PatienceManager.CurrencyType, 1);
    const auto onAnswer = [this](CHitDeliveryNegotiationReturnAttemptMaterialResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitDeliveryNegotiationReturnAttemptMaterialRequest({.MaterialId = materialId}),
                                   Bind(this, onAnswer));
}

// A tier that is already known is ignored, so a repeated answer neither replaces its state nor
// raises the event again. One that arrives early is only stored, and FinishTier announces it when
// its turn comes.
void Negotiation::RegisterNewGeneratedTier(const CDeliveryNegotiationTierDto& dto) {
    if (tiersMap.TryAdd(dto.Tier, std::make_shared<Tier>(dto)) && dto.Tier == activeTier) {
        OnTierChanged.Invoke(*GetTier(activeTier));
    }
}

auto Negotiation::FindActiveTier() const -> Nullable<Tier> {
    if (IsWaitingForTier()) {
        CDebug::LogError(Format("The deal {0}, which is next, has not arrived yet", activeTier));
    }
    return tiersMap.GetOr(activeTier);
}

void Negotiation::RefreshPatienceNotification() {
    CNotificationsZT& notifications = *CBaseGame::Instance().Notifications;
    if (PatienceManager.IsFull()) {
        notifications.CancelDynamicNotificationDevice(ENotificationType::StandaloneMiniGamePatiencePointsFull);
        return;
    }
    // Time already passed counts toward the first missing point: 3 missing at 600 seconds each
    // with 200 elapsed gives 1600. A stamp ahead of the clock counts as no time elapsed. The
    // present period is used for all missing points.
    const int missing = PatienceManager.GetMaxCapacity() - PatienceManager.GetCount();
    const std::int64_t elapsed =
        std::max<std::int64_t>(CBaseGameShortcut::EpochTime() - PatienceManager.LastPatienceRegenerationTime, 0);
    const std::int64_t trigger = missing * PatienceManager.GetRegenerationTime() - elapsed;
    // When the moment has already passed, nothing new is scheduled and the points are left to be
    // regained.
    if (trigger > 0) {
        notifications.SetStandaloneMiniGameCurrencyFull(static_cast<int>(trigger));
    }
}

} // namespace tramvik
