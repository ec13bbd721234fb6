#pragma once

#include "engine/widgets/UiGraphics.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/WeekendEventBonus.h"

#include <string>

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class Label;

/// A chip that says by how much a weekend bonus shortens something. It hides while the bonus does not run.
class CUiWeekendMiniBoostPercentage final : public UiComponent {
public:
    /// The text of `key` takes the percentage.
    static CUiWeekendMiniBoostPercentage& Build(GameObject& root, EWeekendEventBonus bonus, const char* key);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Refresh();

    /// Shows what is saved, for a bonus that is the share which remains.
    bool invertValue = true;

private:
    void Start() override { Refresh(); }

    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    Ref<Label> text;
    EWeekendEventBonus bonusId{};
    std::string textKey;
};

/// Colours a label while a weekend bonus changes what it says.
class CUiWeekendMiniBoostTextColor final : public UiComponent {
public:
    CUiWeekendMiniBoostTextColor(EWeekendEventBonus bonus, const Ref<Label>& label) : eventBonus(bonus), text(label) {}

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Refresh();

private:
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    EWeekendEventBonus eventBonus;
    CUiText text;
};

/// Colours the production time on its object while a weekend bonus speeds that factory up.
class CUiFactoryWeekendMiniBoostTextColor final : public UiComponent {
public:
    explicit CUiFactoryWeekendMiniBoostTextColor(const Ref<Label>& label) : text(label) {}

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Refresh(EFactoryBuildingId factory);
    void ForceActive(bool state);

private:
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    CUiText text;
};

} // namespace tramvik
