#pragma once

#include "art/kit/Kit.h"
#include "engine/menus/MenuBase.h"
#include "ui/managers/GameMenuId.h"

namespace tramvik {

class Button;
class CMenuManagerBase;

namespace kit {
struct DialogParts;
struct WindowParts;
} // namespace kit

TRAMVIK_ENUM(EMenuOpenSound, int, None = 0, Popup = 3, SlideIn = 4)

/// What is heard when a menu opens.
struct CMenuOpenSound {
    void PlaySoundOnMenuOpen() const;
    /// Empty when all is well.
    std::string GetErrorMessage() const;

    bool alwaysPlaySound = true;
    EMenuOpenSound openSound = EMenuOpenSound::SlideIn;
};

/// A menu that has the dimming layer behind it.
class IUnderlayMenu {
public:
    virtual ~IUnderlayMenu() = default;
};

class IUnderlayMenuDark : public IUnderlayMenu {};

/// The base of every menu of the game. It updates only while it is shown.
class CMenuTramvikBase : public CMenuBase, public IMenuPartAutoEnable {
public:
    /// The id that it was registered with.
    int GetMenuId() const override;
    bool CanBeClosedByEscape() const override;
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    template <class T> static bool IsMenu(const CMenuBase& menu) { return dynamic_cast<const T*>(&menu) != nullptr; }
    /// Whether a menu of any manager has this id, for code that need not know its class.
    static bool IsMenu(const CMenuBase& menu, SGameMenuId id);

    bool ShouldFreezeRenderer() const { return shouldFreezeRenderer; }
    bool ShouldHideNameTags() const { return shouldFreezeRenderer || shouldHideNameTags; }
    bool CloseMenuOnBackgroundClick() const { return closeMenuOnBackgroundClick; }
    /// Whatever fills or opens the menu says when that ends which it is about: an event, a season, an offer. The menu
    /// closes by itself then, in the server's time.
    void ClosesAt(std::int64_t time) { endTime = time; }
    virtual std::int64_t EndTime() const { return endTime; }
    std::string GetMenuScreenName() const;
    std::string GetMenuOpenSoundErrorMessage() const { return menuOpenSound.GetErrorMessage(); }

protected:
    /// For views. The kit's window pops up over the frozen scene, and its close button closes the menu.
    void UseWindow(const kit::WindowParts& window);
    /// The same for a dialog, with a lighter sound.
    void UseDialog(const kit::WindowParts& dialog);
    virtual void OnButtonClose() { QueuCloseThisMenu(); }

    void MenuOpenStart() override;

    bool shouldFreezeRenderer = false;
    bool shouldHideNameTags = false;
    bool closeMenuOnBackgroundClick = false;
    bool isCloseMenuOnBackgroundClickAllowed = true;
    CMenuOpenSound menuOpenSound;

private:
    void CreateBackgroundClickOverlay();
    void OnBackgroundClick();

    Ref<Button> bgClickButton;
    std::int64_t endTime = std::numeric_limits<std::int64_t>::max();
};

/// Keeps some components enabled only while its menu is shown.
class CMenuPartDisabler final : public Component,
                                public IMenuPartInit,
                                public IMenuPartOpenStart,
                                public IMenuPartCloseEnd {
public:
    void InitMenuPart() override { Switch(false); }
    void OnMenuOpenStart() override { Switch(true); }
    void OnMenuCloseEnd() override { Switch(false); }

    std::vector<Ref<Component>> behavioursToDisable;

private:
    void Switch(bool enabled);
};

} // namespace tramvik
