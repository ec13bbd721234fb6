#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/values/CurrencyAmount.h"

#include <set>

namespace tramvik {

namespace kit {
class ButtonFace;
class Node;
} // namespace kit
class CTweener;
class CUiRarityIconWithBg;
class CUiRegionIcon;
class CVehicleBrokenSticker;
class CVehicleDetailBurst;
class CVehicleDetailEvolution;
class CVehicleDetailMenu;
class CVehicleDetailMenuAnimation;
class CVehicleDetailReliability;
class CVehicleUpgradeArrow;
class Image;
class Label;
class Slider;
struct SParticleModuleData;

/// One page of the detail menu. It shows the menu's inspected vehicle, and buys its capacity a level at a time.
class CVehicleDetailItemTemplate final : public UiComponent {
public:
    static CVehicleDetailItemTemplate& Build(GameObject& root);

    void Init(CVehicleDetailMenu& menu);
    /// `animateNumbers` punches what has changed; `animateEvolve` lets a newly opened evolution spring its lock.
    void SetData(bool animateNumbers, bool animateEvolve);
    void ShowTemplate(bool show);
    void OnDeactivate();
    /// Screws that are still in the air arrive unnoticed.
    void ForgetFlyingScrews() { emittingParticles.clear(); }

    /// What the player can pay may have changed, or the vehicle has a new star to show.
    void OnCertainMenusClosed();
    void OnVehicleRepair();
    void OnVehicleEvolve();
    void PulseEvolveButton();
    RectTransform& UpgradeButtonTransform() const;

private:
    /// Soft currency, the basic screw, and the secondary screw.
    static constexpr size_t PriceParts = 3;

    struct SPriceView {
        Ref<RectTransform> frame;
        Ref<Image> icon;
        Ref<Label> amount;
        SCurrency shown;
    };

    void BuildShowcase(const kit::Node& card);
    void BuildUpgradeArea(const kit::Node& card);
    void BuildHeader(const kit::Node& card);

    void ShowIdentity();
    void ShowCapacity(bool animate);
    void ShowUpgradeState(bool animate);
    void ShowPrice(bool animate);
    int GetIndicatorRange() const;
    bool IsShort(const SPriceView& part) const;

    void DryUpgrade();
    /// True when something is short, and the player has been shown where to get it.
    bool HandleMissingCurrency();
    void ExchangeCurrency();
    void EmitScrews(SCurrency screws);
    void PulseVehicleOnParticle(const SParticleModuleData& particle);

    Ref<CVehicleDetailMenu> vehicleDetailMenu;
    Ref<Image> vehicleBackground;
    Ref<Image> vehicleImage;
    Ref<CVehicleBrokenSticker> brokenSticker;
    Ref<CVehicleDetailMenuAnimation> repairAnim;
    Ref<CVehicleDetailBurst> upgradeVehicleParticles;

    Ref<Slider> capacitySlider;
    Ref<Slider> upgradeIndicatorSlider;
    Ref<Label> capacityText;
    Ref<GameObject> upgradeIndicator;
    Ref<Label> upgradeIndicatorValue;

    Ref<GameObject> upgradeArea;
    Ref<GameObject> informationTable;
    Ref<Image> informationTableIcon;
    Ref<Label> informationTableText;
    std::array<SPriceView, PriceParts> price;
    Ref<kit::ButtonFace> upgradeButton;
    Ref<CTweener> upgradeButtonTweener;
    Ref<CVehicleUpgradeArrow> upgradeArrow;

    Ref<Image> tabVehicleIcon;
    Ref<Label> tabVehicleName;
    Ref<CUiRarityIconWithBg> rarityIcon;
    Ref<Label> rarityText;
    Ref<CUiRegionIcon> regionNumberIcon;
    Ref<CVehicleDetailReliability> vehicleDetailReliability;
    Ref<CVehicleDetailEvolution> vehicleDetailEvolution;

    std::set<std::string> emittingParticles;
    Tween vehiclePulseTween;
    /// The new star is celebrated once the dialog that bought it has gone.
    bool vehicleEvolved = false;
};

} // namespace tramvik
