#include "tutorial/main/TutorialPhaseWorld1.h"

#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "menus/dispatch/DispatchForContractMenu.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "tutorial/main/FirstTutorialIntro.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/WorldContractNameTagManager.h"

namespace tramvik {

namespace {

constexpr auto BlockedRoad = EStoryContract::Region1_RoadClosed;
/// Flattens the view, so that the road leads away from the player.
constexpr float TiltOverTheRoad = 0.6f;

} // namespace

CTutorialPhaseWorld1::CTutorialPhaseWorld1(CTutorialControllerWorld& owner) : CTutorialPhaseWorld(owner) {
    if (owner.PlayerData->Progress->TutorialState() < ETutorialState::FirstContractClaimed) {
        owner.GameModeManager->OnGameModeChange += Bind(this, &CTutorialPhaseWorld1::TryMoveCameraToInitialPosition);
    }
}

void CTutorialPhaseWorld1::TryMoveCameraToInitialPosition(EGameMode mode) {
    const Transform* road = mode == EGameMode::World ? Site(BlockedRoad) : nullptr;
    if (road) {
        controller->Movement->SetCameraWorldPosition(road->Position());
        controller->Movement->targetZoomRotation = TiltOverTheRoad;
        controller->GameModeManager->OnGameModeChange -=
            Bind(this, &CTutorialPhaseWorld1::TryMoveCameraToInitialPosition);
    }
}

Routine CTutorialPhaseWorld1::RepairRoad() {
    co_await controller->Intro->Play();
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazRoadBlocked1);
    co_await Say("Tutorial.SendFirstDispatcher1", ETutorialBubblePosition::Bottom);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazRoadBlocked2);
    co_await Say("Tutorial.SendFirstDispatcher2", ETutorialBubblePosition::Bottom);
    CloseCommentator();

    while (!HasSentVehicle()) {
        co_await PointOutContract(BlockedRoad, "Tutorial.Arrow.RemoveRocks");
        HideTutorialHighlight(0);
        co_await WhileOpen(EWorldMenuId::DispatchForContract, SendVehicle());
    }
    controller->ProcessTutorialState(false);
}

bool CTutorialPhaseWorld1::HasSentVehicle() const {
    return controller->PlayerData->Progress->TutorialState() > ETutorialState::None;
}

Routine CTutorialPhaseWorld1::SendVehicle() {
    const CDispatchMenusLock held(*this);
    co_await Opened(EWorldMenuId::DispatchForContract);
    PointAtSendableVehicle(ContractMenu(), "Tutorial.Arrow.SendVehicle");
    co_await WaitUntil([this] { return HasSentVehicle(); });
    HideTutorialHighlight();
}

Routine CTutorialPhaseWorld1::ClaimReward() {
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    if (const auto lorry = player.Dispatchers->GetDispatcherAssignedTo(BlockedRoad)) {
        co_await WatchTrip(lorry);
    }
    controller->Movement->MoveToWorldPosition(Site(BlockedRoad)->Position());

    while (!player.Contracts->IsStoryContractFinished(BlockedRoad)) {
        co_await PointOutContract(BlockedRoad);
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickCollectRoadContractWorld);
        co_await WhileOpen(EWorldMenuId::DispatchForContract, PointAtReward());
    }
    controller->ProcessTutorialState(false);
}

Routine CTutorialPhaseWorld1::PointAtReward() {
    constexpr float Delay = 0.3f;
    constexpr Vec2 CaptionOverThanks(0, 250);
    const CDispatchMenusLock held(*this);
    RectTransform& claim = ContractMenu().ClaimContractButtonRect();
    ShowTutorialHighlight(claim, Delay);
    controller->TooltipsPool->AddTextTooltip(CTutorialTextTooltip::STutorialTooltipData::Beside(
                                                 claim.Width() / 2, "Tutorial.Arrow.ClaimReward", CaptionOverThanks),
                                             claim, Delay);
    co_await WaitUntil([this] { return controller->PlayerData->Contracts->IsStoryContractFinished(BlockedRoad); });
    HideTutorialHighlight();
}

} // namespace tramvik
