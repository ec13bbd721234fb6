#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"
#include "tutorial/main/TutorialControllerWorld.h"

namespace tramvik {

class CDispatchForContractMenu;
class CDispatchForMaterialMenu;
class CDispatchMenuBaseBase;
class CPlayerDataContractDecorator;
class CPlayerDataDispatcherDecorator;
enum class EFirstTimeGameProgress2 : int;
enum class EStoryContract : int;

/// What the phases on the world map share.
class CTutorialPhaseWorld : public CTutorialPhaseBase<CTutorialControllerWorld> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

protected:
    using Dispatcher = CPlayerDataDispatcherDecorator;

    /// While it lives, neither the back key nor a touch on the map closes a dispatch menu.
    class CDispatchMenusLock final {
    public:
        explicit CDispatchMenusLock(const CTutorialPhaseWorld& phase);

    private:
        CInputLock lock{"TutorialDispatchMenus"};
    };

    CDispatchForContractMenu& ContractMenu() const;
    CDispatchForMaterialMenu& MaterialMenu() const;
    /// Null once it is finished, or before it is given.
    std::shared_ptr<CPlayerDataContractDecorator> StoryContract(EStoryContract story) const;

    /// Null while its region is not loaded.
    const Transform* Site(EStoryContract story) const;
    /// Points at the contract's tag, until its menu begins to open.
    Routine PointOutContract(EStoryContract story, std::string captionKey = {});
    bool IsShownInContractMenu(EStoryContract story) const;
    /// Points at the first card whose vehicle can be sent.
    void PointAtSendableVehicle(CDispatchMenuBaseBase& menu, std::string_view captionKey = {});
    /// Follows the vehicle with the interface away, until it has arrived.
    Routine WatchTrip(std::shared_ptr<Dispatcher> trip);
    void ShowArrowAtContract(EStoryContract story, float delay = 0.5f);
    void HideArrow();
};

} // namespace tramvik
