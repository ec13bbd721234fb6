/*
 * Gives menus their common set-up, opening sound and ways to close. `UseWindow` and `UseDialog`
 * connect a built window to the menu, and `Init` adds the components it needs before the base
 * class takes over. The close button and the background overlay both end in `QueuCloseThisMenu`,
 * unless a menu overrides `OnButtonClose`.
 */
#include "ui/menubase/MenuTramvikBase.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasPass.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "ui/managers/MenuManagerTramvik.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/texts/FontMaterialSwapper.h"

namespace tramvik {

void CMenuOpenSound::PlaySoundOnMenuOpen() const {
    // With `alwaysPlaySound` off the menu is silent, and `GetErrorMessage` then accepts a missing
    // sound.
    if (alwaysPlaySound && openSound != EMenuOpenSound::None) {
        PlaySound(openSound == EMenuOpenSound::Popup ? EAudioSound::TabPop : EAudioSound::TabUp);
    }
}

std::string CMenuOpenSound::GetErrorMessage() const {
    return alwaysPlaySound && openSound == EMenuOpenSound::None ? "Menu open sound not set!" : "";
}

int CMenuTramvikBase::GetMenuId() const {
    return AnyTemplate::Of(Object()).Facts().id;
}

bool CMenuTramvikBase::CanBeClosedByEscape() const {
    return !CBaseGame::Instance().LoadingScreen->IsActive() && Object().IsActiveInHierarchy();
}

CMenuBase& CMenuTramvikBase::Init(CMenuManagerBase& menuManager) {
    // The flag has to be set before this, as no overlay is made later. The check of the button
    // keeps a second `Init` from adding another.
    if (closeMenuOnBackgroundClick && !bgClickButton) {
        CreateBackgroundClickOverlay();
    }
    // With a canvas group alone, a closed menu would only be transparent.
    Object().GetOrAdd<Canvas>();
    if (auto* group = Object().Find<CanvasGroup>()) {
        // Until now the group has had to hide it.
        group->SetBlocksRaycasts(true);
    }
    Object().GetOrAdd<CFontMaterialSwapper>();
    return CMenuBase::Init(menuManager);
}

// Compares the set as well as the number, since menus of two managers may share a number. A menu
// without a game manager matches no id.
bool CMenuTramvikBase::IsMenu(const CMenuBase& menu, SGameMenuId id) {
    const auto* gameMenu = dynamic_cast<const CMenuTramvikBase*>(&menu);
    const auto* owner = gameMenu ? dynamic_cast<const CMenuManagerTramvik*>(gameMenu->manager.Get()) : nullptr;
    return owner && id == SGameMenuId(owner->MenuSet(), menu.GetMenuId());
}

std::string CMenuTramvikBase::GetMenuScreenName() const {
    return "Menu_" + Object().Name();
}

void CMenuTramvikBase::UseWindow(const kit::WindowParts& window) {
    // Has to come first: it sets the pop-up sound, which the next line replaces.
    UseDialog(window);
    menuOpenSound.openSound = EMenuOpenSound::SlideIn;
}

void CMenuTramvikBase::UseDialog(const kit::WindowParts& dialog) {
    shouldFreezeRenderer = true;
    // The transition is to move the window's root rather than the whole menu object, which also
    // holds the background overlay.
    overrideRootTransform = dialog.root;
    menuOpenSound.openSound = EMenuOpenSound::Popup;
    AddStrategy(CMenuStrategyScaleBlend());
    dialog.close.Add<CUiButtonSound>();
    dialog.close.Get<Button>().OnClick.AddListener(Bind(this, &CMenuTramvikBase::OnButtonClose));
}

void CMenuTramvikBase::MenuOpenStart() {
    CFirebaseCrashlytics::Log("Open menu - " + GetMenuName());
    menuOpenSound.PlaySoundOnMenuOpen();
    CanvasPass::HoldPicture();
    CMenuBase::MenuOpenStart();
}

void CMenuTramvikBase::CreateBackgroundClickOverlay() {
    const auto overlay = kit::Node(Object().CreateChild("BgClickOverlay")).Fill();
    // Puts the overlay behind the menu's content, which has to get its own taps.
    overlay.Object().SetAsFirstSibling();
    overlay.Add<Graphic>().maskable = false;
    bgClickButton = overlay.Add<Button>();
    bgClickButton->OnClick.AddListener(Bind(this, &CMenuTramvikBase::OnBackgroundClick));
    // Fast taps on what has opened the menu would close it again.
    overlay.Add<DeliberateTaps>();
}

void CMenuTramvikBase::OnBackgroundClick() {
    // Taps during the opening or closing transition are ignored. The second flag lets a menu
    // refuse them for a while and keep its overlay.
    if (MenuState() == EMenuState::Opened && isCloseMenuOnBackgroundClickAllowed) {
        QueuCloseThisMenu();
    }
}

void CMenuPartDisabler::Switch(bool enabled) {
    for (const Ref<Component>& behaviour : behavioursToDisable) {
        behaviour->SetEnabled(enabled);
    }
}

} // namespace tramvik
