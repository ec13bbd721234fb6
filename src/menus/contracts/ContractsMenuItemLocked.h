#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CPulseController;
class GameObject;
class Image;
class Label;
struct CConfigStaticStoryContractItem;
struct CContractsMenuItemData;

/// Covers a contract that cannot be worked on yet, and says why.
class CContractsMenuItemLocked final : public UiComponent {
public:
    static CContractsMenuItemLocked& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses);

    void Repaint(const std::shared_ptr<CContractsMenuItemData>& shown, bool isUnlocked);
    void Hide();

private:
    enum class EActiveTimer { None, DailyCap, LeaguePass };

    void Update() override { SetTimer(); }

    void SetTimer();
    std::string GetText(bool isTimeLocked) const;
    void SetLeaguePass(bool isLeaguePremium);
    const CConfigStaticStoryContractItem* StoryRow() const;
    bool IsLockedBehindStory() const;
    void OnLockedContractClick();
    void ExplainLockedStory();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPulseController> pulseController;
    Ref<Image> background;
    Ref<Label> infoText;
    Ref<GameObject> lockIcon;
    CUiText durationText;
    Ref<GameObject> getLeaguePremiumPass;
    Ref<GameObject> newLeaguePassToday;
    Ref<GameObject> leaguePassRemainingTime;
    Ref<Image> leaguePassImage;
    Ref<Label> leaguePassName;
    CUiText leaguePassTime;
    std::shared_ptr<CContractsMenuItemData> card;
    EActiveTimer activeTimer = EActiveTimer::None;
};

/// Stands in a slot until the replacement of its contract arrives.
class CContractsMenuItemUnavailable final : public UiComponent {
public:
    static CContractsMenuItemUnavailable& Build(GameObject& root);

    void SetActive(bool state) { Object().SetActive(state); }

private:
    void OnEnable() override;
    void OnDisable() override { loadingTextSequence.Kill(); }

    Ref<Label> loadingText;
    Tween loadingTextSequence;
};

} // namespace tramvik
