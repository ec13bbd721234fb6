#include "navigation/arrows/SmartArrowsControllerCity.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/structures/HyperloopController.h"
#include "config/city/ConfigStaticCityHall.h"
#include "navigation/arrows/SmartArrowCity.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

namespace {

bool CallsThePlayer(EHyperloopState state) {
    return state == EHyperloopState::ReadyToActivate || state == EHyperloopState::CanBeDispatched;
}

} // namespace

void CSmartArrowsControllerCity::Construct(CSmartArrowCityHall& toCityHall, CSmartArrowHyperLoop& toHyperloop,
                                           CPlayerDataManagerFacade& managers, CCityBuildingManager& buildings,
                                           CHyperloopController& station, CMenuManagerCity& cityMenus) {
    cityHallArrow = toCityHall;
    hyperloopArrow = toHyperloop;
    facade = managers;
    cityBuildingManager = buildings;
    hyperloopController = station;
    menuManagerCity = cityMenus;
}

void CSmartArrowsControllerCity::Initialize() {
    const EHyperloopState state = facade->Hyperloop->CurrentState();
    isHyperloopWaiting = CallsThePlayer(state) || state == EHyperloopState::CanBeLoaded;
    facade->Hyperloop->OnStateChanged +=
        Bind(this, [this](EHyperloopState changed) { isHyperloopWaiting = CallsThePlayer(changed); });
    menuManagerCity->OnMenuOpenStartCallback += Bind(this, [this](CMenuBase& menu) {
        isHyperloopWaiting = isHyperloopWaiting && !CMenuTramvikBase::IsMenu(menu, ECityMenuId::Hyperloop);
    });
}

void CSmartArrowsControllerCity::Tick() {
    const SArrowCandidate wanted = MostImportant();
    const SArrowCandidate before = std::exchange(shown, wanted);
    if (before == wanted) {
        return;
    }
    if (before.arrow) {
        before.arrow->SetActive(false);
    }
    if (wanted.arrow) {
        wanted.arrow->ShowAt(wanted.target);
    }
}

CSmartArrowsControllerCity::SArrowCandidate CSmartArrowsControllerCity::MostImportant() const {
    if (const std::optional<Vec3> cityHall = FullCityHall()) {
        return {cityHallArrow, *cityHall};
    }
    return isHyperloopWaiting ? SArrowCandidate{hyperloopArrow, hyperloopController->NameTagPosition()}
                              : SArrowCandidate{};
}

void CSmartArrowsControllerCity::AddLock(const CInputLock& lock) {
    cityHallArrow->AddLock(lock);
    hyperloopArrow->AddLock(lock);
}

void CSmartArrowsControllerCity::RemoveLock(const CInputLock& lock) {
    cityHallArrow->RemoveLock(lock);
    hyperloopArrow->RemoveLock(lock);
}

std::optional<Vec3> CSmartArrowsControllerCity::FullCityHall() const {
    constexpr int UnlockLevel = 12;
    const CPlayerDataCityHallHandler& coins = *facade->City->CityHall;
    // Pollution can make the taxes negative.
    const float threshold = static_cast<float>(std::max(0, coins.GetCityHallMaxReward())) *
                            CConfigStaticCityHall::ShowCityHallArrowWhenRewardIdOverCapacity;
    if (!facade->Progress->HasReached(UnlockLevel) ||
        static_cast<float>(coins.GetCityHallRewardApproximation()) <= threshold) {
        return {};
    }
    const auto halls = facade->City->GetBuildingsById(ECityBuildingId::CityHall);
    const CCityBuildingBase* building =
        halls.empty() ? nullptr : cityBuildingManager->GetBuilding(halls.front()->Uid());
    return building ? std::optional(building->NameTagPosition()) : std::nullopt;
}

} // namespace tramvik
