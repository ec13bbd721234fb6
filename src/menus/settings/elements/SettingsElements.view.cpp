/*
 * Builds the rows of the settings menu in code: an icon and a title, then a slider, a switch, a
 * stepper, a dropdown or a set of cards. The Build functions add the element to the root and hand
 * it references to the controls they make, so they must run before Init and Refresh use those.
 * They read no settings themselves. Title keys and the lists of choices are fixed here, while the
 * behaviour of the elements is in their own source files.
 */
#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/settings/elements/LanguageSettingsElement.h"
#include "menus/settings/elements/NotificationDispatcherSettingsElement.h"
#include "menus/settings/elements/ToggleSettingsElements.h"
#include "menus/settings/elements/VideoSettingsElements.h"
#include "menus/settings/elements/VolumeSettingsElements.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"

namespace tramvik {

namespace {

constexpr float SettingHeight = 84;
constexpr float ControlWidth = 340;
// Leaves room for its title on a 4:3 screen.
constexpr float SliderWidth = 280;

/// An icon and a title; the control follows at the right.
kit::Node AddTitle(GameObject& root, const char* emoji, const kit::Words& title) {
    const auto row = kit::Node(root).Height(SettingHeight).Row(theme::Gap).Align(anchor::Left);
    row.Icon("Icon", theme::IconMedium, emoji);
    // The title takes the free width, which pushes whatever the caller adds next to the right end.
    row.Label("Title", theme::Strong.Left(), title).Grow();
    return row;
}

} // namespace

// Fills the element's slider, which Init listens to and Refresh moves.
void CSliderSettingsElement::BuildSlider(GameObject& root, const char* emoji, const kit::Words& title) {
    const auto control = kit::Slider(AddTitle(root, emoji, title), "Slider").Width(SliderWidth);
    // The disabler is given the slider itself as the behaviour to act on, so the slider has to
    // exist first.
    control.Add<CMenuPartDisabler>().behavioursToDisable = {control};
    slider = control;
}

CMusicSettingsElement& CMusicSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CMusicSettingsElement>();
    element.BuildSlider(root, "🎵", "SettingsMenu.Music");
    return element;
}

CVolumeSettingsElement& CVolumeSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CVolumeSettingsElement>();
    element.BuildSlider(root, "🔊", "SettingsMenu.Sounds");
    return element;
}

void CToggleSettingsElement::BuildToggle(GameObject& root, const char* emoji, const kit::Words& title) {
    const auto row = AddTitle(root, emoji, title);
    // Starts without a text; ShowState writes ON or OFF here, first from Init and again after a
    // change of language.
    valueText = row.Label("State", theme::Strong.Right().Colored(theme::SoftInk)).Width(80);
    toggle = kit::Switch(row, "Switch");
}

CShowFPSSettingsElement& CShowFPSSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CShowFPSSettingsElement>();
    element.BuildToggle(root, "📈", "SettingsMenu.ShowFps");
    return element;
}

CBatterySaverSettingsElement& CBatterySaverSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CBatterySaverSettingsElement>();
    element.BuildToggle(root, "🔋", "SettingsMenu.BatterySaver");
    return element;
}

// Sets up just the row. The menu manager, which the element needs to open the permission menu,
// comes separately through Construct.
CNotificationsSettingsElement& CNotificationsSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CNotificationsSettingsElement>();
    element.BuildToggle(root, "🔔", "SettingsMenu.Notifications");
    return element;
}

// The two kinds of notification are built like the other toggles; that they follow the master
// switch comes from the Init and Refresh of their base class.
CNotificationsGiftsSettingsElement& CNotificationsGiftsSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CNotificationsGiftsSettingsElement>();
    element.BuildToggle(root, "🎁", "SettingsMenu.Notifications.Gifts");
    return element;
}

CNotificationProductionCompleteSettingsElement&
CNotificationProductionCompleteSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CNotificationProductionCompleteSettingsElement>();
    element.BuildToggle(root, "🏭", "SettingsMenu.Notifications.Production");
    return element;
}

// Adds the parts in the order they appear: previous button, value, next button. The switch has no
// values yet when this returns; the caller fills them in before Init, which reads the current one
// for its text.
void CSettingsSwitchCore::BuildSwitch(GameObject& root) {
    const auto row = kit::Node(root).Size(ControlWidth, theme::SmallButtonHeight).Row(theme::GapSmall);
    // Sits on the row that holds both buttons and the text, so one alpha in SetEnabled dims them
    // together.
    group = row.Add<CanvasGroup>();
    // Both buttons are made alike and differ in name and symbol. Their clicks are connected in
    // Init.
    const auto addButton = [&](const char* name, Symbol symbol) {
        const auto button = kit::IconButton(row, name, kit::Role::Navigate, symbol, theme::SmallButtonHeight);
        button.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
        button.Add<CUiButtonSound>();
        return button;
    };
    previousButton = addButton("Previous", Symbol::Left);
    // The box grows into what the buttons and gaps leave of ControlWidth.
    const auto value = row.Box("Value").Grow().Height(theme::SmallButtonHeight);
    text = value.Paint(theme::Panel, theme::InsetCorner).Label("Text", theme::Strong).Fill();
    nextButton = addButton("Next", Symbol::Right);
}

CFPSSwitchButton& CFPSSwitchButton::Build(GameObject& root) {
    auto& button = root.Add<CFPSSwitchButton>();
    button.BuildSwitch(root);
    // Step walks this list by index and wraps at the ends: Next on FPSMax, at index 3, gives (3 +
    // 1 + 4) % 4 = 0, which is FPS30. A value that is not listed cannot be selected.
    button.values = {{EFpsSettings::FPS30, "SettingsMenu.Fps.30"},
                     {EFpsSettings::FPS45, "SettingsMenu.Fps.45"},
                     {EFpsSettings::FPS60, "SettingsMenu.Fps.60"},
                     {EFpsSettings::FPSMax, "SettingsMenu.Fps.Max"}};
    return button;
}

CQualitySwitchButton& CQualitySwitchButton::Build(GameObject& root) {
    auto& button = root.Add<CQualitySwitchButton>();
    button.BuildSwitch(root);
    // Listed from low to high, so that Next means a better picture until it wraps. Index 0, here
    // Low, is what the switch shows until a value is set.
    button.values = {{EQualitySettings::Low, "SettingsMenu.Quality.Low"},
                     {EQualitySettings::Medium, "SettingsMenu.Quality.Medium"},
                     {EQualitySettings::High, "SettingsMenu.Quality.High"},
                     {EQualitySettings::VeryHigh, "SettingsMenu.Quality.VeryHigh"}};
    return button;
}

CFPSSettingsElement& CFPSSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CFPSSettingsElement>();
    // The switch is a part of its own inside the row. It is started by the element's Init, not
    // here.
    element.switchButton = AddTitle(root, "🎞️", "SettingsMenu.Fps").Part<CFPSSwitchButton>("Choice");
    return element;
}

CQualitySettingsElement& CQualitySettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CQualitySettingsElement>();
    element.switchButton = AddTitle(root, "🖼️", "SettingsMenu.Quality").Part<CQualitySwitchButton>("Choice");
    return element;
}

CLanguageSettingsElement& CLanguageSettingsElement::Build(GameObject& root) {
    auto& element = root.Add<CLanguageSettingsElement>();
    element.dropdown = AddTitle(root, "🌍", "SettingsMenu.Language").Part<CDropdownMenuLanguages>("Languages");
    return element;
}

// Makes a card with a title, an explanation and an outline that marks the pick. The card does not
// know its element yet; parentElement is set in Init.
CSettingsNotificationToggle& CSettingsNotificationToggle::Build(GameObject& root, ENotificationsSettings choice) {
    auto& button = root.Add<CSettingsNotificationToggle>();
    button.id = choice;
    const auto card = kit::Node(root).Height(150).Column(theme::GapSmall).Pad(theme::Gap).Align(anchor::Center);
    card.Paint(theme::Panel, theme::CardCorner).Solid();
    // The choice is part of both keys, so a new one needs its own Title and Content in the
    // translations.
    card.Label("Title", theme::Strong, Format("SettingsMenu.Notifications.Dispatchers.{0}.Title", choice));
    card.Label("Content", theme::Caption.Wrapped(),
               Format("SettingsMenu.Notifications.Dispatchers.{0}.Content", choice));
    const auto outline = card.Box("Outline").Fill();
    // The outline fills the whole card, so its paint is almost clear, at alpha 0.1, and the border
    // is what stands out.
    outline.Paint({.corners = theme::CardCorner,
                   .top = theme::Navigate.WithAlpha(0.1f),
                   .bottom = theme::Navigate.WithAlpha(0.1f),
                   .borderWidth = 5,
                   .borderColor = theme::Navigate});
    button.outline = outline;
    // The toggle sits on the card itself; its state is made visible by SetVisual through the
    // outline.
    button.toggle = card.Add<Toggle>();
    return button;
}

// Has to be called by hand after SetOnWithoutNotify, since such a change does not reach OnChange.
void CSettingsNotificationToggle::SetVisual(bool state) {
    outline->SetActive(state);
}

CNotificationDispatcherSettingsElement& CNotificationDispatcherSettingsElement::Build(GameObject& root) {
    using enum ENotificationsSettings;
    auto& element = root.Add<CNotificationDispatcherSettingsElement>();
    auto& group = root.Add<ToggleGroup>();
    element.toggleGroup = group;
    const auto column = kit::Node(root).Column(theme::GapSmall);
    const auto title = column.Row("Heading", theme::Gap).Height(SettingHeight);
    title.Icon("Icon", theme::IconMedium, "🧑‍💼");
    title.Label("Title", theme::Strong.Left(), "SettingsMenu.Notifications.Dispatchers").Grow();
    const auto choices = column.Row("Choices", theme::Gap);
    // Unset gets no card, so while the current value is Unset, Refresh finds no card to mark.
    for (const ENotificationsSettings choice : {AllIdle, FirstIdle, None}) {
        const auto toggle = choices.Part<CSettingsNotificationToggle>(std::string(EnumName(choice)), choice).Grow();
        // Sharing one group makes the cards exclude each other. Refresh decides later whether the
        // group may have none on.
        toggle.Get<Toggle>().SetGroup(&group);
        element.toggles.emplace_back(toggle);
    }
    return element;
}

} // namespace tramvik
