#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPlaces.h"

namespace tramvik {

enum class EAdType : int;

/// Leads to the first video that would get the player anything now.
class CGoToHandlerWatchAd final : public CGoToHandler<CGoToAnyAd> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    EAdType GetTarget() const;
    void CloseMenusExceptOf(EAdType target);
    /// Null for a video in a menu that no request leads to.
    GoToDataPtr RequestFor(EAdType target) const;
    void OpenMenuOf(EAdType target);
};

} // namespace tramvik
