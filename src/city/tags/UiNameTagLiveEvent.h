#pragma once

#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CUiNameTagText;

/// Over the live event's building: its name, and when it starts or ends.
class CUiNameTagLiveEvent final : public CUiNameTagBaseText {
public:
    static CUiNameTagLiveEvent& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::LiveEvent; }
    void UpdateElement() override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnButtonClick() override;

private:
    void OnLanguageChanged() override;
    std::string CountdownText(std::int64_t now) const;

    Ref<CUiNameTagText> timeText;
    /// The second for which the countdown was written.
    std::int64_t shownTime = 0;
};

} // namespace tramvik
