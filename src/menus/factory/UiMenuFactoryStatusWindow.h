#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/factory/FactoryMenuItem.h"

namespace tramvik {

class CAdButton;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CUiHardCurrencyConfirmOverlay;
class CUiMenuFactory;
class Image;
class Label;
class RectTransform;
class Slider;
struct CFactoryDataPrototype;

/// What the factory is making and how long it takes, with the two speed-ups.
class CUiMenuFactoryStatusWindow final : public CFactoryMenuItem, public IMenuPartAutoEnable {
public:
    static CUiMenuFactoryStatusWindow& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus);
    void Init(CUiMenuFactory& menu, CPlayerDataManagerFacade& managers) override;
    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;
    RectTransform& SpeedupButtonRect() const;
    RectTransform& AdButtonRect() const;

private:
    void LateUpdate() override;
    bool IsRunning() const;
    bool IsSpeedupFree() const;
    int SpeedupPrice() const;
    void button_Click();
    void SpeedUp(bool byAd);

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<GameObject> idleElements;
    Ref<GameObject> processingElements;
    Ref<GameObject> blockedElements;
    Ref<GameObject> countdownWrapper;
    Ref<Image> icon;
    Ref<Label> amount;
    Ref<Label> countdown;
    Ref<Slider> progress;
    Ref<CPriceButton> speedupForCurrency;
    Ref<CUiHardCurrencyConfirmOverlay> confirmOverlay;
    Ref<CAdButton> speedupForAd;
    std::string currentMaterialMakeGuid;
};

} // namespace tramvik
