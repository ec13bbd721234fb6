#pragma once

#include "engine/pools/SimplePool.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CHintArrowController;
class CMenuLiveEventChallengeItem;
class CMenuLiveEventChallengesOverlay;
class Container;
class Label;
class ScrollRect;

/// The event's challenges in a row. A claimed one shrinks away, and its successor grows in at the end.
class CMenuLiveEventChallenges final : public CTabContent, public IMenuPartAutoEnable {
public:
    static CMenuLiveEventChallenges& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows, Container& container);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;

    /// Points at the button of every card in sight.
    void ShowGoToOnChallenges();

private:
    /// A challenge's place in the row, with or without a card.
    struct CEventChallengeRecord {
        bool IsAnimation() const { return std::abs(Width - TargetWidth) > 0.01f; }

        std::shared_ptr<CChallengeDataDecorator> Challenge;
        float Width;
        float TargetWidth;
        /// After which its card drops in; empty once it has.
        std::optional<float> AnimStartTime{};
        Ref<CMenuLiveEventChallengeItem> row{};
    };

    void Update() override { RepaintChallenges(); }
    void UpdateDebugText();
    void CreateChallengeRecords();
    void RepaintChallenges();
    void ShowCard(CEventChallengeRecord& record);
    CEventChallengeRecord* FindRecord(const std::string& guid);

    void ResolveChallengeChange(CChallengeDataDecorator& challenge);
    void OnChallengeChanged(CChallengeDataDecorator& challenge);
    void OnPremiumStateChanged(bool state);

    Ref<ScrollRect> scrollRect;
    Ref<Label> designInfoText;
    Ref<CMenuLiveEventChallengesOverlay> eventEndedOverlay;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CHintArrowController> hintArrowController;
    Ref<Container> diContainer;
    std::unique_ptr<CSimplePool<CMenuLiveEventChallengeItem>> itemsPool;
    std::vector<CEventChallengeRecord> challengesRecords;
};

} // namespace tramvik
