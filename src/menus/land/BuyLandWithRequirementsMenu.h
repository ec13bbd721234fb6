#pragma once

#include "protocol/ids/LandForSale.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"

namespace tramvik {

class CHintArrowController;
class CLandForSaleManager;
class GameObject;
class Label;
struct CConfigStaticLandForSalePrice;

/// Sells one plot around the city, for coins and materials.
class CBuyLandWithRequirementsMenu final : public CDialogWithRequirementsBase {
public:
    static CBuyLandWithRequirementsMenu& Build(GameObject& root);

    void Construct(CLandForSaleManager& fields, CHintArrowController& arrows);
    /// Opens the dialog.
    void Set(ELandForSale land);
    /// At the videos of the missing materials, or else at the confirmation.
    void ShowHintArrow(bool watchAd);

    bool IsDirectPurchase() const override { return true; }

private:
    void MenuOpenStart() override;
    void Confirm() override;
    const CConfigStaticLandForSalePrice* NextPrice() const;

    Ref<CLandForSaleManager> landForSaleManager;
    Ref<CHintArrowController> hintArrowController;
    Ref<Label> area;
    ELandForSale currentId = ELandForSale::None;
};

} // namespace tramvik
