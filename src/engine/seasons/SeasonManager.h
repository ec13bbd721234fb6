#pragma once

#include "engine/seasons/Season.h"
#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

/// Keeps its object active in one season only.
class CSeasonActivator final : public Component {
public:
    void TrySetActive();

    ESeason season = ESeason::None;
};

/// Knows which season it is and switches the seasonal objects to match.
class CSeasonManager final : public Component {
public:
    static ESeason ActiveSeason();

    /// Where seasons overlap, the first one counts.
    void Init(std::vector<CSeason> seasons);
    void FindAndRefreshAllSeasonalObjectsInScene();
    void RefreshAllSeasonalObjects();
    /// Logs an error for each season that starts or ends on 29 February.
    bool AreSeasonsValid() const;

private:
    void OnAppFocus(bool focused) override;
    ESeason SeasonOfToday() const;

    std::vector<CSeason> allSeasons;
    std::vector<Ref<CSeasonActivator>> allSeasonActivators;
};

} // namespace tramvik
