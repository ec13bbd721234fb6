#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/di/Lifecycles.h"

#include <optional>

namespace tramvik {

class CCityBuildingManager;
class CHyperloopController;
class CInputLock;
class CMenuManagerCity;
class CPlayerDataManagerFacade;
class CSmartArrowCity;
class CSmartArrowCityHall;
class CSmartArrowHyperLoop;

/// Shows at most one of the city's arrows: to the city hall when it holds much money, else to a train that waits.
class CSmartArrowsControllerCity final : public Trackable, public Initializable, public Tickable {
public:
    void Construct(CSmartArrowCityHall& toCityHall, CSmartArrowHyperLoop& toHyperloop,
                   CPlayerDataManagerFacade& managers, CCityBuildingManager& buildings, CHyperloopController& station,
                   CMenuManagerCity& cityMenus);
    void Initialize() override;
    void Tick() override;

    /// While a lock is held, the city shows neither arrow.
    void AddLock(const CInputLock& lock);
    void RemoveLock(const CInputLock& lock);

private:
    struct SArrowCandidate {
        bool operator==(const SArrowCandidate&) const = default;

        Ref<CSmartArrowCity> arrow;
        Vec3 target{0};
    };

    SArrowCandidate MostImportant() const;
    std::optional<Vec3> FullCityHall() const;

    Ref<CSmartArrowCity> cityHallArrow;
    Ref<CSmartArrowCity> hyperloopArrow;
    SArrowCandidate shown;
    /// Until the player has looked into the hyperloop's menu.
    bool isHyperloopWaiting = false;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCityBuildingManager> cityBuildingManager;
    Ref<CHyperloopController> hyperloopController;
    Ref<CMenuManagerCity> menuManagerCity;
};

} // namespace tramvik
