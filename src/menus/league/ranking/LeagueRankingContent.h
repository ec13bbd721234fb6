#pragma once

#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CLeagueFreeReward;
class CLeagueRankingList;
class CPlayerDataLeagueManager;
class CUiCountdown;

/// The standings of the league group, the time until they lock, and the free reward.
class CLeagueRankingContent final : public CTabContent {
public:
    static CLeagueRankingContent& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    void Refresh();

private:
    void SetCountdown();

    Ref<CLeagueRankingList> list;
    Ref<CUiCountdown> countdown;
    Ref<GameObject> lockTime;
    Ref<CLeagueFreeReward> freeReward;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

} // namespace tramvik
