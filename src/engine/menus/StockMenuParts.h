#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

class Animator;
class AspectRatioFitter;
class ClipPlayer;
class LayoutGroup;
class Mask;
class RectMask;
class Scrollbar;
class ScrollRect;
class Slider;
class TextField;

/// Locks the button on its object during its menu's transitions.
class CMenuAutoDisableButton final : public Component,
                                     public IMenuPartOpenStart,
                                     public IMenuPartOpenEnd,
                                     public IMenuPartCloseStart,
                                     public IMenuPartCloseEnd {
public:
    void OnMenuOpenStart() override { Lock(); }
    void OnMenuOpenEnd() override { Unlock(); }
    void OnMenuCloseStart() override { Lock(); }
    void OnMenuCloseEnd() override { Unlock(); }

private:
    void Lock();
    void Unlock();
};

/// Keeps its object active only while its menu is shown.
class CUiMenuAutoDisableObject final : public Component,
                                       public IMenuPartInit,
                                       public IMenuPartOpenStart,
                                       public IMenuPartCloseEnd {
public:
    void InitMenuPart() override { Object().SetActive(false); }
    void OnMenuOpenStart() override { Object().SetActive(true); }
    void OnMenuCloseEnd() override { Object().SetActive(false); }
};

/// Keeps the T on its object enabled only while its menu is shown.
template <class T>
class CUiSubmenuItemBase final : public Component,
                                 public IMenuPartInit,
                                 public IMenuPartOpenStart,
                                 public IMenuPartCloseEnd {
public:
    void InitMenuPart() override { Switch(false); }
    void OnMenuOpenStart() override { Switch(true); }
    void OnMenuCloseEnd() override { Switch(false); }

private:
    void Switch(bool enabled) { Object().template Get<T>().SetEnabled(enabled); }
};

using CUiSubmenuAnimation = CUiSubmenuItemBase<ClipPlayer>;
using CUiSubmenuAnimator = CUiSubmenuItemBase<Animator>;
using CUiSubmenuAspectRatioFitter = CUiSubmenuItemBase<AspectRatioFitter>;
using CUiSubmenuInputFieldText = CUiSubmenuItemBase<TextField>;
using CUiSubmenuLayout = CUiSubmenuItemBase<LayoutGroup>;
using CUiSubmenuMask = CUiSubmenuItemBase<Mask>;
using CUiSubmenuRect2dMask = CUiSubmenuItemBase<RectMask>;
using CUiSubmenuScroll = CUiSubmenuItemBase<ScrollRect>;
using CUiSubmenuScrollBar = CUiSubmenuItemBase<Scrollbar>;
using CUiSubmenuSlider = CUiSubmenuItemBase<Slider>;

/// The button on this object keeps its own interactable flag through its menu's transitions. Without this, the end
/// of an opening makes every button interactable.
class CUiSubmenuSkipAutoInteractableButtonBehaviour final : public Component {};

} // namespace tramvik
