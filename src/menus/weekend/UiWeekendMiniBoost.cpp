/*
 * Shows running weekend bonuses on other widgets, either as a chip with the size of the bonus or
 * by recolouring a label. Each class reads the weekend manager that Construct stores, so Construct
 * has to come before Refresh. The chips refresh themselves on Start; after that, what is shown
 * changes only when Refresh is called.
 */
#include "menus/weekend/UiWeekendMiniBoost.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "platform/text/Label.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

template <class T> void CUiWeekendMiniBoostBase<T>::BuildChip(EWeekendEventBonus bonus, const char* key) {
    bonusId = bonus;
    textKey = key;
    text = kit::Badge(this->Object(), "Badge", theme::Spend)["Text"];
}

template <class T> void CUiWeekendMiniBoostBase<T>::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

template <class T> void CUiWeekendMiniBoostBase<T>::Refresh() {
    const std::optional<T> value = weekendMiniEventManager->template GetEventBonus<T>(bonusId);
    // No value means the bonus is not running, and the chip hides with its old text. A value of 0
    // still counts as running and is shown.
    this->Object().SetActive(value.has_value());
    if (value) {
        text->SetText(Tr(textKey, GetFormattedValue(*value)));
    }
}

// The template's bodies live in this source file, so each value type has to be instantiated here
// for other files to link. A chip with a new type needs its own line.
template class CUiWeekendMiniBoostBase<int>;
template class CUiWeekendMiniBoostBase<float>;

CUiWeekendMiniBoostValue& CUiWeekendMiniBoostValue::Build(GameObject& root, EWeekendEventBonus bonus, const char* key) {
    auto& boost = root.Add<CUiWeekendMiniBoostValue>();
    boost.BuildChip(bonus, key);
    return boost;
}

std::string CUiWeekendMiniBoostValue::GetFormattedValue(int value) const {
    return Format("{0}", value);
}

CUiWeekendMiniBoostPercentage& CUiWeekendMiniBoostPercentage::Build(GameObject& root, EWeekendEventBonus bonus,
                                                                    const char* key) {
    auto& boost = root.Add<CUiWeekendMiniBoostPercentage>();
    boost.BuildChip(bonus, key);
    return boost;
}

std::string CUiWeekendMiniBoostPercentage::GetFormattedValue(float value) const {
    // With invertValue, a bonus of 0.75 leaves 1 - 0.75 and gives "25"; without it the result is
    // "75". Rounding absorbs small float errors, and no percent sign is added.
    return Format("{0}", CMath::RoundToInt((invertValue ? 1 - value : value) * 100));
}

void CUiWeekendMiniBoostTextColor::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CUiWeekendMiniBoostTextColor::Refresh() {
    text.SetColor(weekendMiniEventManager->IsEventWithBoostActive(eventBonus) ? theme::Spend : text.DefaultColor());
}

// The style is captured once, so the label must have its normal look by now.
CUiFactoryWeekendMiniBoostTextColor::CUiFactoryWeekendMiniBoostTextColor(const Ref<Label>& label)
    : text(label), defaultStyle(label->Style()) {}

void CUiFactoryWeekendMiniBoostTextColor::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CUiFactoryWeekendMiniBoostTextColor::Refresh(EFactoryBuildingId factory) {
    using enum EWeekendEventBonus;
    // Each bonus is paired with its own check of the factory, and one complete pair is enough to
    // colour the label.
    ForceActive((weekendMiniEventManager->IsEventWithBoostActive(FasterProductionInFactories) &&
                 CPlayerDataFactoriesManager::IsFactoryAllowedForManufacturerMania(factory)) ||
                (weekendMiniEventManager->IsEventWithBoostActive(FasterProductionInMail) &&
                 CPlayerDataFactoriesManager::IsFactoryAllowedForMailManufacturerMania(factory)));
}

void CUiFactoryWeekendMiniBoostTextColor::ForceActive(bool state) {
    const Color rim = theme::Spend.Shaded(0.6f);
    // Both looks start from the stored style, so repeated calls do not add up. The rim grows with
    // the text: size 28 gives a width of 2.
    text->SetStyle(state ? defaultStyle.Colored(theme::Spend).Outlined(defaultStyle.size / 14, rim) : defaultStyle);
}

} // namespace tramvik
