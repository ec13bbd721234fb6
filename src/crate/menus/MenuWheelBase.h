#pragma once

#include "core/input/InputLock.h"
#include "engine/events/Event.h"
#include "platform/scene/Injection.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Button;
class CAdsManagerFacade;
class CCrateOpeningConfirm;
class CCrateOpeningCurrencyDisplay;
class CCrateOpeningManager;
class CCrateOpeningRarityManager;
class CGameModeDataCrateOpening;
class CHintButton;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerCrateOpening;
class CPlayerDataManagerFacade;
class CTweener;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;

/// What lies over a wheel that waits to be spun: the crate, its price and chances, and the buttons that open it.
class CMenuWheelBase : public CMenuTramvikBase, public InjectedBase<CMenuWheelBase> {
public:
    using Data = std::shared_ptr<CGameModeDataCrateOpening>;

    void Construct(CCrateOpeningManager& crates, CPlayerDataManagerFacade& playerData, CAdsManagerFacade& ads,
                   CMenuManagerCrateOpening& menus, CMainMenu& hud);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Leaves the scene when it may, as the back button does.
    bool CanBeClosedByEscape() const override;

    virtual void InitData(const Data& data);
    void SetProcessingState(bool state);
    void SetSpeedUpState(bool shown);
    /// For a tutorial to point at. The first is the confirmation, while the menu asks for one.
    RectTransform& ClaimButton() const;
    RectTransform& CancelButton() const;
    void AddEscapeBlocker(const CInputLock& lock) { escapeBlockers.Add(lock); }
    void RemoveEscapeBlocker(const CInputLock& lock) { escapeBlockers.Remove(lock); }

    CEvent<> OnClaimButtonClicked;
    CEvent<> OnRewardClaimed;

protected:
    struct SParts {
        /// Fades out for the spin.
        GameObject& controls;
        /// The column under the chances.
        GameObject& left;
        /// The column for the item in front.
        GameObject& item;
    };

    SParts BuildParts(ECustomPlayerData infoSeenFlag);
    /// Whether to draw the eye to the hard currency, when it has just been offered in place of keys.
    virtual bool PulsesHardCurrency() const { return true; }
    virtual void OnInfoButtonClick() {}
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    Ref<CCrateOpeningManager> crateOpeningManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerCrateOpening> menuManagerCrateOpening;
    Ref<CHintButton> buttonInfo;
    Data requestData;
    bool isProcessing = true;

private:
    enum class ECrateOpeningClaimType { Currency, Free, Ad };

    void UpdateGraphics();
    /// The crate's own price, or the one in hard currency when that is out of reach.
    SCurrency AskedPrice() const;
    void OnClaimButtonClick();
    void ClaimMulti();
    void ProcessClaimCurrency(int count, CCrateOpeningConfirm& confirm);
    void RefuseForLackOf(SCurrency price);
    void StartCrateOpening();
    void SetButtonState(bool shown);
    void OnRewardReceived();
    void OnSpeedUpButtonClick();
    void OnCancelButtonClick();

    Ref<CAdsManagerFacade> adsManager;
    Ref<CMainMenu> mainMenu;
    Ref<Button> claimButton;
    Ref<Button> multiSpinButton;
    Ref<Button> cancelButton;
    Ref<Button> speedUpButton;
    Ref<CanvasGroup> speedUpCanvas;
    Ref<CTweener> claimButtonTween;
    Ref<CCrateOpeningConfirm> classicConfirm;
    Ref<CCrateOpeningConfirm> multiConfirm;
    /// What fades out for the spin.
    Ref<CanvasGroup> buttonCanvas;
    Ref<Image> crateIcon;
    Ref<Label> crateName;
    Ref<Label> availableLabel;
    Ref<CCrateOpeningCurrencyDisplay> currencyDisplay;
    Ref<CCrateOpeningCurrencyDisplay> hardCurrencyDisplay;
    Ref<CCrateOpeningRarityManager> rarityManager;
    CInputLockHelper escapeBlockers;
    ECrateOpeningClaimType claimType = ECrateOpeningClaimType::Free;
    /// Kept, since the data moves on to the next request as soon as this one is sent.
    SCurrency productCurrency;
    bool isSpeedUp = true;
    bool offersHardCurrency = false;
    bool isHardCurrencyNew = false;
};

} // namespace tramvik
