/*
 * Declares the screen that ties the mining parts together. Most parts receive the screen in their
 * Init and can reach others and the event's manager through its accessors, so they need no direct
 * links. The menu interfaces give it one step at the start of opening and two for closing, at its
 * start and at its end.
 */
#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/liveevent/minigame/CanvasRaycasterCombo.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"

namespace tramvik {

class CAutoMiningContent;
class CHintButton;
class CMiningCurrenciesManager;
class CMiningGridViewer;
class CMiningNextRewardView;
class CMiningProgressMetersText;
class CMiningRewardProgressBar;
class CPlayerDataLiveEventsManagerMining;

/// The mine of a live event: a bottomless shaft, and the gold in it that fills a track of rewards.
class CMenuLiveEventMiniGameMining final : public CMenuLiveEventMiniGameBase,
                                           public IMenuPartOpenStart,
                                           public IMenuPartCloseStart,
                                           public IMenuPartCloseEnd {
public:
    static CMenuLiveEventMiniGameMining& Build(GameObject& root);

    void Init() override;
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    void OnMenuCloseEnd() override;

    /// Below the tools.
    static void ShowTooltip(std::string_view key);

    CPlayerDataLiveEventsManagerMining& Manager() const;

    // These accessors dereference their fields without a check, so they are valid only once Build
    // has filled them.
    CMiningGridViewer& GridView() const { return *gridViewer; }
    CMiningCurrenciesManager& CurrenciesManager() const { return *currenciesManager; }
    CMiningProgressMetersText& MetersText() const { return *metersProgressText; }
    CMiningRewardProgressBar& RewardProgressBar() const { return *rewardProgressBar; }
    CAutoMiningContent& AutoMining() const { return *autoMiningContent; }

    /// For the tutorial.
    RectTransform& RewardAreaRectTransform() const { return *rewardArea; }

private:
    void ShowDescription();

    // Held by value, unlike the parts: Build assigns one made from the root.
    CCanvasRaycasterCombo canvas;
    Ref<CMiningGridViewer> gridViewer;
    Ref<CMiningCurrenciesManager> currenciesManager;
    Ref<CMiningProgressMetersText> metersProgressText;
    Ref<CMiningRewardProgressBar> rewardProgressBar;
    Ref<CMiningNextRewardView> nextRewardView;
    Ref<CAutoMiningContent> autoMiningContent;
    Ref<CHintButton> infoButton;
    // A plain rectangle from the layout: Build points it at the card around the next reward.
    Ref<RectTransform> rewardArea;
};

} // namespace tramvik
