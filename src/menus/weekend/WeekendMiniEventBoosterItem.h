/*
 * Pairs the data of a bonus with the card that shows it. The pooled layout hands a
 * `CWeekendEventBonusData` to the card's `Set`.
 */
#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class GameObject;
class Graphic;
class Image;
class Label;

struct CWeekendEventBonusData final : CUiPoolData {
    explicit CWeekendEventBonusData(EWeekendEventBonus bonus) : Id(bonus) {}

    EWeekendEventBonus Id;
};

/// What one bonus of the weekend does, and how large it is.
class CWeekendMiniEventBoosterItem final : public UiComponent, public IUiPooledLayoutObject<CWeekendEventBonusData> {
public:
    // Also the cell size of the grid in the bonuses tab, so a change here resizes the list.
    static constexpr Vec2 Size{408, 540};

    static CWeekendMiniEventBoosterItem& Build(GameObject& root);

    void Set(const std::shared_ptr<CWeekendEventBonusData>& data) override;

private:
    void SetIcon(EWeekendEventBonus id);

    Ref<Graphic> bgColor;
    // Either this or `dispatcherFace` is active, never both.
    Ref<Image> icon;
    Ref<Image> dispatcherFace;
    Ref<Label> bonusValue;
    Ref<GameObject> valueChip;
    Ref<Label> title;
    Ref<Label> description;
};

} // namespace tramvik
