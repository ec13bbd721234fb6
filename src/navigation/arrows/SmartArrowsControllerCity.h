#pragma once

#include "navigation/arrows/SmartArrowCity.h"

namespace tramvik {

class CCityBuildingManager;
class CHyperloopController;
class CPlayerDataManagerFacade;
enum class EHyperloopState : int;

/// Shows at most one of the city's arrows: to the city hall when it holds much money, else to a train that waits.
class CSmartArrowsControllerCity final : public Trackable, public Initializable, public Tickable {
public:
    void Construct(const std::vector<CSmartArrowCity*>& cityArrows, CPlayerDataManagerFacade& managers,
                   CCityBuildingManager& buildings, CHyperloopController& station, CMenuManagerCity& cityMenus);
    void Initialize() override;
    void Tick() override;

    /// While a lock is held, the city shows no arrow.
    void AddLock(const CInputLock& lock);
    void RemoveLock(const CInputLock& lock);

private:
    struct SArrowCandidate {
        bool operator==(const SArrowCandidate&) const = default;

        ECitySmartArrowType Type = ECitySmartArrowType::None;
        Vec3 Target{0};
    };

    SArrowCandidate MostImportant() const;
    std::optional<Vec3> FullCityHall() const;

    std::vector<Ref<CSmartArrowCity>> arrows;
    SArrowCandidate activeArrow;
    /// Until the player has looked into the hyperloop's menu.
    bool isHyperloopWaiting = false;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCityBuildingManager> cityBuildingManager;
    Ref<CHyperloopController> hyperloopController;
    Ref<CMenuManagerCity> menuManagerCity;
};

} // namespace tramvik
