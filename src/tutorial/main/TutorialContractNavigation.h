#pragma once

#include "tutorial/main/ArrowOverVehicleInVehiclesMenu.h"
#include "tutorial/main/TutorialPhaseWorld.h"

namespace tramvik {

class CNeedMoreResourcesMenu;

/// Leads the player through a few story contracts. Whatever menu they open on the way, it points at what brings the
/// next delivery closer.
class CTutorialContractNavigation final : public CTutorialPhaseWorld {
public:
    explicit CTutorialContractNavigation(CTutorialControllerWorld& owner);

    void Start() { Guide(Navigate()); }

    /// The first crate is open, and the advisor has yet to lead back from it to the coal.
    bool introducesCoal = false;

private:
    Routine Navigate();
    Routine IntroduceCoal();
    Routine HintAtCoal(EStoryContract story);
    void PointTheWay(EStoryContract story);
    void ReportWayToMaterial(EStoryContract story);
    void PointAtVehicles(CDispatchMenuBaseBase& menu);
    /// Null takes the pointer away.
    void PointOnceAt(RectTransform* target, std::string_view captionKey = {});
    void UpdateArrow(EStoryContract story);
    void UpdateArrowAtCompletedDispatchersButton(EStoryContract story);

    CNeedMoreResourcesMenu& NeedMoreMenu() const;
    /// The first that is not finished; `None` when all are.
    EStoryContract NextContract() const;
    int RemainingAmount(EStoryContract story) const;
    /// What neither lies in the warehouse nor is being fetched.
    int MissingAmount(EStoryContract story) const;

    CArrowOverVehicleInVehiclesMenu vehicleArrows;
    Ref<RectTransform> pointedAt;
    bool pointsAtVehicles = false;
    bool wasAtMine = false;
    EStoryContract shownByArrow{};
};

} // namespace tramvik
