#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/WeekendEventBonus.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class CanvasGroup;
class GameObject;
class Label;

/// Decorations that show while their weekend bonus runs.
class CWeekendEventVisuals final : public Component {
public:
    struct SBonusGraphics {
        EWeekendEventBonus Id;
        std::vector<Ref<GameObject>> Graphics;
    };

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);

    void SetActive();
    void SetEnableDiscardButtonCanvasGroup(bool state);
    void SetText(std::string_view value);

    // For the view. The last two are optional.
    std::vector<SBonusGraphics> bonuses;
    Ref<CanvasGroup> discardButtonCg;
    Ref<Label> text;

private:
    Ref<CPlayerDataWeekendMiniEventManager> miniEventManager;
};

/// A duration that a weekend bonus may replace and colour.
class CWeekendEventColorBasedText {
public:
    CWeekendEventColorBasedText(Label& shown, EWeekendEventBonus id, CPlayerDataWeekendMiniEventManager& weekendEvents);

    bool TrySetDuration() const;
    bool TrySetColor() const;

private:
    Ref<Label> text;
    EWeekendEventBonus bonus;
    Ref<CPlayerDataWeekendMiniEventManager> miniEventManager;
};

} // namespace tramvik
