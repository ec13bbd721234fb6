#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/challenges/ChallengeRecords.h"
#include "menus/challenges/TransportPassMenuChallengesItem.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CHintArrowController;
class CPlayerDataManagerFacade;
class CTransportPassMenuChallengesDailyChallenge;
class CTransportPassMenuChallengesDailyChallengeIncreaseParticle;
class Container;
class ScrollRect;

/// The daily challenges: a row of cards, and above it the one that counts them.
class CTransportPassMenuChallenges final : public CTabContent, public IMenuPartOpenStart {
public:
    static CTransportPassMenuChallenges& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CHintArrowController& hintArrows, Container& container);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    void OnMenuOpenStart() override { Repaint(true); }

    /// The reward and the point for the special card fly from `source`.
    void ClaimChallenge(const std::string& challengeGuid, RectTransform& source);
    /// Moves a card that has been claimed to the end of the row.
    void AnimateOutCompletedChallenge(CTransportPassMenuChallengesItem& item);
    /// Points at every card in sight that is not claimed. The delay is that of the arrows.
    void ShowGoToOnAllDailyChallenges(float delay);
    /// Draws the cards that have come into sight; with `forceRepaint`, all of them again.
    void Repaint(bool forceRepaint);

    CPlayerDataChallengesManager& PlayerDataChallengesManager() const;

private:
    /// When a repaint was last asked for, and how.
    struct CRepaintData {
        int frameId = -1;
        bool forceRepaint = false;
    };

    void LateUpdate() override;
    void CreateItems();
    void SortChallengesByState();
    void RepaintChallenges(bool forceRepaint);
    void ShowCard(CChallengeRecord& record, float xMin);
    void HideCard(CChallengeRecord& record);
    Routine Collapse(std::shared_ptr<CChallengeRecord> record);
    void OnUpdated() { Repaint(true); }
    void OnDataRefreshed();

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> scrollRectContent;
    Ref<CTransportPassMenuChallengesDailyChallenge> specialDailyChallenge;
    Ref<CTransportPassMenuChallengesDailyChallengeIncreaseParticle> dailyChallengeIncreaseParticle;

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CHintArrowController> hintArrowController;
    Ref<Container> diContainer;
    CChallengesCollection dailyRecords;
    std::optional<CSimplePool<CTransportPassMenuChallengesItem>> pool;
    CRepaintData repaintData;
    CPlayerDataChallengesManager::Buffer tempChallenges{10};
};

} // namespace tramvik
