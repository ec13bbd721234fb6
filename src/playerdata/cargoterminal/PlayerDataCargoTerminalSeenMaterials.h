#pragma once

#include "engine/events/Event.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Ref.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// Which of the cargo terminal's materials are still marked as new on this device.
class CPlayerDataCargoTerminalSeenMaterials final : public Trackable {
public:
    explicit CPlayerDataCargoTerminalSeenMaterials(CPlayerDataManagerFacade& managers);

    bool IsAnyMaterialReadyToBeSeen() const { return !materialsToSee.empty(); }
    bool IsMaterialReadyToBeSeen(EMaterialId id) const { return materialsToSee.Contains(id); }
    bool HavePlayerSeen(EMaterialId id) const { return seenMaterials.Contains(id); }
    void SetPlayerSeen(EMaterialId id);
    /// Stores what has been seen.
    void Dispose();

    CEvent<EMaterialId> OnMaterialSeen;

private:
    void UpdateSeenMaterials(int level);

    Ref<CPlayerDataManagerFacade> facade;
    OrderedSet<EMaterialId> seenMaterials;
    OrderedSet<EMaterialId> materialsToSee;
};

} // namespace tramvik
