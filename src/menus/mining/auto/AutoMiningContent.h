#pragma once

#include "core/input/InputLock.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CAutoMiningProcessController;
class CMenuLiveEventMiniGameMining;
class CanvasGroup;
class Label;
class Slider;
struct SAutoMiningProcessData;

/// The button that starts auto-mining. During a run it is one that stops it, with the progress above.
class CAutoMiningContent final : public UiComponent {
public:
    static CAutoMiningContent& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameMining& owner);
    /// Inactive, it ends a run.
    void SetActive(bool isActive);
    bool IsProcessing() const;

private:
    void OpenAutoMiningSettingsWindow();
    void StartAutoMining(int countUsesItems);
    void StopAutoMiningByClickButton();
    void OnProgressChanged(const SAutoMiningProcessData& progress);
    void OnAnyMenuOpened();
    /// To the look that fits, after any switch that is under way.
    void SwitchButtons();
    void OnSwitched();

    Ref<RectTransform> openAutoMiningSettingsButton;
    Ref<RectTransform> stopAutoMiningButton;
    Ref<CanvasGroup> progressGroup;
    Ref<Label> progressText;
    Ref<Slider> progressSlider;
    Ref<CAutoMiningProcessController> processController;

    Ref<CMenuLiveEventMiniGameMining> tab;
    bool showsStop = false;
    Tween switching;
    CInputLock inputLocker{"AutoMining_Content"};
};

} // namespace tramvik
