#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "platform/json/Nullable.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CPlayerDataToRequestManager;
struct CModifiedDataDto;

/// Hands the partial update of an answer to the managers, always in the same order.
class CModifiedDataHandler final : public Trackable {
public:
    void Construct(CPlayerDataToRequestManager& toRequestManager, CPlayerDataManagerFacade& managers);

    void SyncData(const CModifiedDataDto& data);
    /// An absent update is an error.
    void SyncData(const Nullable<CModifiedDataDto>& data);
    /// Leaderboards ignore their news while the player's tokens differ from the server's. Whoever adds tokens only
    /// after an answer has been applied hands them its news again.
    void SyncCompetitions(const CModifiedDataDto& data);

private:
    void SyncPossessions(const CModifiedDataDto& data);

    Ref<CPlayerDataToRequestManager> playerDataToRequestManager;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
