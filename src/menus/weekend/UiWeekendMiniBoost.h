#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "platform/text/TextStyle.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/WeekendEventBonus.h"

#include <string>

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class Label;

/// A chip that says how large a weekend bonus is. It hides while the bonus does not run. `T` is the type of its value.
template <class T> class CUiWeekendMiniBoostBase : public UiComponent, public InjectedBase<CUiWeekendMiniBoostBase<T>> {
public:
    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Refresh();

protected:
    /// For views. The text of `key` takes the formatted value.
    void BuildChip(EWeekendEventBonus bonus, const char* key);
    virtual std::string GetFormattedValue(T value) const = 0;

private:
    void Start() override { Refresh(); }

    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    Ref<Label> text;
    EWeekendEventBonus bonusId{};
    std::string textKey;
};

/// How many more of something there are.
class CUiWeekendMiniBoostValue final : public CUiWeekendMiniBoostBase<int> {
public:
    static CUiWeekendMiniBoostValue& Build(GameObject& root, EWeekendEventBonus bonus, const char* key);

private:
    std::string GetFormattedValue(int value) const override;
};

/// By how many percent something is shorter.
class CUiWeekendMiniBoostPercentage final : public CUiWeekendMiniBoostBase<float> {
public:
    static CUiWeekendMiniBoostPercentage& Build(GameObject& root, EWeekendEventBonus bonus, const char* key);

    /// Shows what is saved, for a bonus that is the share which remains.
    bool invertValue = true;

private:
    std::string GetFormattedValue(float value) const override;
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

/// Colours and rims a factory's production time while a weekend bonus speeds that factory up.
class CUiFactoryWeekendMiniBoostTextColor final : public UiComponent {
public:
    explicit CUiFactoryWeekendMiniBoostTextColor(const Ref<Label>& label);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Refresh(EFactoryBuildingId factory);
    void ForceActive(bool state);

private:
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
    Ref<Label> text;
    TextStyle defaultStyle;
};

} // namespace tramvik
