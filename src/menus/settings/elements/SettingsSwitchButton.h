/*
 * Provides a switch that steps through a list of values and reports the choice through
 * onValueChanged. The core holds the buttons, the text and the index, and asks the template
 * through private virtual functions for the count, the current translation key and the event. The
 * template turns a value into an index with Select, so the index moves either by a click or by a
 * lookup. Derived classes must fill values before Init is called.
 */
#pragma once

#include "engine/events/Event.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;
class CanvasGroup;
class Label;

/// The part of `CSettingsSwitchButton` that does not depend on its enumeration.
class CSettingsSwitchCore : public UiComponent {
public:
    void Init();
    void SetEnabled(bool state);

protected:
    void BuildSwitch(GameObject& root);
    void SetText();

    // Stays between 0 and ValueCount() - 1 once there are values: Step wraps it, and Select takes
    // it from an entry it found.
    int currentIndex = 0;

private:
    virtual int ValueCount() const = 0;
    virtual const std::string& CurrentKey() const = 0;
    virtual void RaiseChange() = 0;
    void Step(int by);

    Ref<Button> previousButton;
    Ref<Button> nextButton;
    Ref<Label> text;
    Ref<CanvasGroup> group;
};

template <class T> struct CSettingsSwitchValue {
    T Value;
    std::string LangKey;
};

/// One of a few values, between a previous and a next button.
template <class T> class CSettingsSwitchButton : public CSettingsSwitchCore {
public:
    // Notifies even if the value is already the current one, but not if the list lacks it. A
    // listener that corrects the value has to use SetValueWithoutNotify, or it would be called
    // again from within itself.
    void SetValue(T value) {
        if (Select(value)) {
            onValueChanged.Invoke(value);
        }
    }
    void SetValueWithoutNotify(T value) { Select(value); }

    CEvent<T> onValueChanged;

protected:
    std::vector<CSettingsSwitchValue<T>> values;

private:
    bool Select(T value) {
        const auto found = std::ranges::find(values, value, &CSettingsSwitchValue<T>::Value);
        if (found == values.end()) {
            CDebug::LogError(Format("The setting has no value {0}; it stays as it is", value));
            return false;
        }
        currentIndex = static_cast<int>(found - values.begin());
        SetText();
        return true;
    }

    // With an empty list, at() throws instead of reading past the end.
    const CSettingsSwitchValue<T>& Current() const { return values.at(static_cast<size_t>(currentIndex)); }
    int ValueCount() const final { return CountOf(values); }
    const std::string& CurrentKey() const final { return Current().LangKey; }
    void RaiseChange() final { onValueChanged.Invoke(Current().Value); }
};

} // namespace tramvik
