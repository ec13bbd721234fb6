#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/AdType.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <variant>

namespace tramvik {

class CAbTestingAdjustablePayHcButton;
class CAdButton;
class CGoToButton;
class CHintButton;
class CMainMenu;
class CPlayerDataManagerFacade;
class CUiMaterialWrapper;
class Image;
class Label;
class CDialogWithRequirementsBase;

struct CDialogRequirementPopulationData {
    int Population = 0;
};

using CDialogRequirementCurrencyData = SCurrency;
using CDialogRequirementMaterialData = SMaterial;

/// An amount of a currency or of a material, or a population.
using CDialogRequirementRowData =
    std::variant<CDialogRequirementCurrencyData, CDialogRequirementMaterialData, CDialogRequirementPopulationData>;

/// What the player has over what is needed, with the ways to get the rest.
class CDialogRequirementRow final : public UiComponent {
public:
    static CDialogRequirementRow& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu);
    void Init(CDialogWithRequirementsBase& parent, EAdType adType);

    void Set(const CDialogRequirementRowData& requirement, bool animate);
    void Refresh() { Set(data, true); }
    void SetVisible(bool state);
    void PulseOnCheck();
    /// False when nothing flies, and so the action will not run.
    bool AnimateFlyingItem(RectTransform& target, Action<> onFirstArrival);

    bool Fulfilled() const { return fulfilled; }
    bool Visible() const;
    bool IsMaterialRequirementRow() const { return std::holds_alternative<SMaterial>(data); }
    RectTransform& AdButtonRectTransform() const;
    /// All the buttons that help to get what is missing.
    RectTransform& WaysRectTransform() const;

private:
    struct SAmounts {
        int have;
        int need;
    };

    SAmounts Show(const SCurrency& currency);
    SAmounts Show(const SMaterial& material);
    SAmounts Show(const CDialogRequirementPopulationData& population);
    void BuyOne(bool forAd);
    void OnBuyMaterialFailed(int price);

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMainMenu> mainMenu;
    Ref<CDialogWithRequirementsBase> parentMenu;
    Ref<Image> nonMaterialIcon;
    Ref<CUiMaterialWrapper> materialIconWrapper;
    Ref<Label> name;
    Ref<Label> value;
    Ref<Transform> checkmark;
    Ref<Transform> exclamationMark;
    Ref<GameObject> buttons;
    Ref<CGoToButton> gotoButton;
    Ref<CAdButton> adButton;
    Ref<CHintButton> helpButton;
    Ref<CAbTestingAdjustablePayHcButton> abTestingAdjustablePayHcButton;
    CDialogRequirementRowData data;
    bool fulfilled = false;
};

} // namespace tramvik
