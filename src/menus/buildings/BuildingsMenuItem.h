#pragma once

#include "art/kit/Node.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Injection.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/Price.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CBuildingStatColumn;
class CBuildingsMenu;
class CHintArrowController;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPulseController;
class CUiLockAnim;
class CUiPriceDisplay;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;
struct CConfigStaticCityBuildingItem;

/// Stashed buildings of one kind and level.
struct CInventoryItemData {
    /// The uid of the one that a tap places.
    int Id = 0;
    int CurrentLevel = 0;
    int OwnedQuantity = 1;
};

/// What a card of the catalogue shows.
struct CBuildingItemData : CUiPoolData {
    explicit CBuildingItemData(ECityBuildingId id, std::optional<CInventoryItemData> inventory = {})
        : Id(id), InventoryData(inventory) {}

    ECityBuildingId Id;
    std::optional<CInventoryItemData> InventoryData;
};

/// A building's card in the catalogue. A tap on it starts the placement.
class CBuildingsMenuItem : public UiComponent,
                           public InjectedBase<CBuildingsMenuItem>,
                           public IUiPooledLayoutObject<CBuildingItemData> {
public:
    static constexpr Vec2 CardSize{380, 624};
    static constexpr float Stride = 405;

    static CBuildingsMenuItem& Build(GameObject& root);
    static SPrice GetPrice(const CConfigStaticCityBuildingItem& building);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CPulseController& pulses,
                   CHintArrowController& arrows);
    void Init() override;
    void OnCollect() override { isBound = true; }
    void OnRecycle() override;
    void Set(const std::shared_ptr<CBuildingItemData>& item) override;

    void AnimateFadeIn(int index);
    void HighlightBuyButton();
    void DoHighlight();
    ECityBuildingId BuildingId() const { return data->Id; }

    bool Locked = false;
    bool MaxedOut = false;

protected:
    /// Returns the backdrop of the picture.
    kit::Node BuildCard(GameObject& root, float artHeight);
    /// What differs between the kinds of card: the count, the lock and the price.
    virtual void ShowAvailability();
    virtual void OnButtonBuy();

    void SetPrice();
    /// Or offers the exchange.
    void Buy(const std::string& offerGuid);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CBuildingsMenu> parentMenu;
    std::shared_ptr<CBuildingItemData> data;
    Ref<Label> quantityLeft;
    Ref<GameObject> button;

private:
    void Refresh();
    void OnTapped();
    void SetLocked();
    void ShowMaxedOut(int nextLevel);
    bool IsFree() const;
    bool HasEnoughMoney() const;
    void PlayUnlock();
    void OnUnlocked();

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPulseController> pulseController;
    Ref<CHintArrowController> hintArrowController;
    Ref<RectTransform> card;
    Ref<CanvasGroup> mainCG;
    Ref<Image> backdrop;
    Ref<Label> title;
    Ref<Image> image;
    Ref<Label> dimensions;
    Ref<CBuildingStatColumn> statRows;
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<CanvasGroup> lockCG;
    Ref<CUiLockAnim> lockAnim;
    Ref<Label> unlockLevel;
    Ref<GameObject> maxedOut;
    Ref<GameObject> maxedOutOverlay;
    Ref<Label> newAtLevelText;
    SPrice price;
    Tween pulseTween;
    Tween fadeInTween;
    Tween unlockTween;
    bool isBound = false;
    bool showHintButton = false;
};

/// A card of the inventory, which places a stashed building.
class CBuildingsMenuItemStash final : public CBuildingsMenuItem {
public:
    static CBuildingsMenuItemStash& Build(GameObject& root);

private:
    void ShowAvailability() override;
    void OnButtonBuy() override;
};

} // namespace tramvik
