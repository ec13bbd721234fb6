/*
 * Declares the hyperloop tag, which swaps one object per state and runs a fading countdown beside
 * it.
 */
#pragma once

#include "ui/tags/UiNameTagBase.h"
#include <map>

namespace tramvik {

class CUiNameTagText;
class CanvasGroup;

/// Over the hyperloop: what it waits for, and how long.
class CUiNameTagHyperloop final : public CUiNameTagBaseText {
public:
    static CUiNameTagHyperloop& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Hyperloop; }
    void UpdateElement() override;
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    void OnLanguageChanged() override;
    void ShowTimePanel(bool state);

    // UpdateData activates the entry whose key equals the current state and deactivates the
    // others.
    std::map<ENameTagHyperLoopState, Ref<GameObject>> states;
    Ref<GameObject> bonusLabel;
    Ref<CanvasGroup> timeCanvasGroup;
    Ref<CUiNameTagText> timeText;
    // Kept so that a new fade or a release can stop the one before.
    Tween timeTween;
    /// 0 for none.
    std::int64_t expirationTime = 0;
    // Seconds last written to timeText.
    std::int64_t requiredTime = 0;
};

} // namespace tramvik
