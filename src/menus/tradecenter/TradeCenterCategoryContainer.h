#pragma once

#include "engine/pools/SimplePool.h"
#include "menus/tradecenter/MenuTradeCenterShopCard.h"
#include "menus/tradecenter/MenuTradeCenterTradeCard.h"
#include "menus/tradecenter/TradeCenterOffers.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Injection.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

#include <optional>

namespace tramvik {

class CMenuTradeCenterCardBase;
class CPlayerDataTradeCenterOffer;
class CTradeCenterCategoryPoolData;
class Container;
class GameObject;
class Label;
class RectTransform;

/// The colours of one category's cards.
struct STradeCenterCategoryColor {
    int Category = 0;
    Color BackgroundColor = Color::Clear;
    Color LinesColor = Color::Clear;
};

/// The titled block of one category's cards.
class CTradeCenterCategoryContainerBase : public UiComponent,
                                          public IUiSimplePoolObject,
                                          public InjectedBase<CTradeCenterCategoryContainerBase> {
public:
    void Construct(Container& container);
    void OnRecycle() override;

    void Set(const CTradeCenterCategoryPoolData& data);
    /// Brings the title and the cards in one step after another, and returns the step after the last.
    int StartAnimationCard(int step);
    void TrySendSeenOfferAnalytics(const Rect& viewBounds) const;
    virtual std::vector<CMenuTradeCenterCardBase*> Cards() const = 0;

protected:
    static constexpr int PreloadedCards = 5;

    /// For views.
    void BuildBlock(float cardWidth);
    virtual void Repaint(const CTradeCenterCategoryPoolData& data) = 0;
    virtual void ReturnCards() = 0;

    Ref<Container> diContainer;
    Ref<RectTransform> contentTransform;
    std::vector<STradeCenterCategoryColor> categoryColors;

private:
    STradeCenterCategoryColor GetCategoryColor(const CTradeCenterCategoryPoolData& data) const;
    void AnimateTitle(float delay);

    Ref<GameObject> dividerLine;
    Ref<Label> titleText;
    Tween titleFadeTween;
};

/// A block of the shop tab.
class CTradeCenterCategoryContainerShop final : public CTradeCenterCategoryContainerBase {
public:
    static CTradeCenterCategoryContainerShop& Build(GameObject& root);
    /// The offer for a video that takes over from a free one; null for any other offer.
    static TradeCenterOfferPtr GetReplacementOffer(const CPlayerDataTradeCenterOffer& offer,
                                                   const TradeCenterOffers& allOffers);

    void Init() override;
    std::vector<CMenuTradeCenterCardBase*> Cards() const override;

private:
    void Repaint(const CTradeCenterCategoryPoolData& data) override;
    void ReturnCards() override;

    std::optional<CSimplePool<CMenuTradeCenterShopCard>> poolCards;
};

/// A block of the trade tab.
class CTradeCenterCategoryContainerTrade final : public CTradeCenterCategoryContainerBase {
public:
    static CTradeCenterCategoryContainerTrade& Build(GameObject& root);

    void Init() override;
    std::vector<CMenuTradeCenterCardBase*> Cards() const override;

private:
    void Repaint(const CTradeCenterCategoryPoolData& data) override;
    void ReturnCards() override;

    std::optional<CSimplePool<CMenuTradeCenterTradeCard>> poolCards;
};

} // namespace tramvik
