#pragma once

#include "art/theme/Theme.h"
#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/AdType.h"

namespace tramvik {

class CAdButtonSkipIts;
class CAdsManagerFacade;
class CPlayerDataManagerFacade;
class GameObject;
enum class ERewardedVideoSource : int;

/// Watch a video, or spend a SkipIt token, instead of paying. It counts down to the next use by itself.
class CAdButton final : public UiComponent, public IMenuPartAutoEnable {
public:
    /// Seconds before the end of what the ad would shorten.
    static constexpr int ThresholdForDeactivation = 60;

    static CAdButton& Build(GameObject& root, float height = theme::ButtonHeight);

    void Construct(CPlayerDataManagerFacade& facade, CAdsManagerFacade& ads);
    /// What a success pays for counts the use of the type.
    void Init(EAdType type, ERewardedVideoSource source, Action<> onSuccess, Action<> onFailed = {});
    void ChangeAdType(EAdType type, ERewardedVideoSource source);

    void SetNextAdFree(bool state) { nextAdIsFree = state; }
    void SetCompletionTimeToBlockClickBeforeTimeEnds(std::int64_t time) { completionTime = time; }
    /// For the next accepted click only.
    void SetDelayedActionBeforeClick(Action<> action, float delay);
    /// A click for which it answers false does nothing.
    void SetOnClickCallback(Callback<bool()> callback, bool playButtonSound = true);
    /// Stays hidden while it has no type.
    void SetActiveObject(bool state);
    void SetInteractable(bool state);
    bool IsAdUsable() const;

private:
    struct CActionWithDelayBeforeClick {
        tramvik::Action<> Action;
        float Delay = 0;
    };

    /// What the player gives for it.
    enum class EPayment { None, Video, Token };

    void Update() override;
    void Show(bool inColor, EPayment payment, const std::string& caption);
    void OnButtonClick();
    void CallAd();
    void Finish(bool succeeded);

    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CAdButtonSkipIts> skipIts;
    EAdType adType = EAdType::None;
    ERewardedVideoSource rewardedVideoSource{};
    Action<> onAdSuccess;
    Action<> onAdFailed;
    Callback<bool()> onClick;
    std::optional<CActionWithDelayBeforeClick> actionWithDelayBeforeClick;
    std::int64_t completionTime = 0;
    std::optional<EPayment> shownPayment;
    bool onClickButtonSound = true;
    bool nextAdIsFree = false;
    bool deactivated = false;
    bool buttonActionInProgress = false;
};

} // namespace tramvik
