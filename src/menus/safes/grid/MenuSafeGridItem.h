#pragma once

#include "art/kit/Node.h"
#include "config/minigames/safes/StaticCfgItemWrapper.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Button;
class CanvasGroup;
class Image;
class Label;

/// Something that lay under the boxes: a key, whose parts show one by one, or a special item.
class CMenuSafeGridItem final : public UiComponent {
public:
    /// Upright, that many cells wide and high. A view of one cell is for special items.
    static CMenuSafeGridItem& Build(GameObject& root, SGrid2 size);

    /// With all of its parts hidden.
    void InitialSet(const CStaticCfgItemWrapper& item, Vec2 originAnchoredPosition, bool isKeyRotated);
    void SetItemPart(int index, const SpritePtr& sprite);
    bool AllPartsRevealed() const;
    /// Where a flying key starts.
    RectTransform& MiddlePoint() const { return *middlePoint; }

    /// An `amount` of 1 needs no number.
    void ShowSpecialGraphics(int amount, const Action<>& onClick);
    void SetInteractable(bool interactable);
    void FadeOutSpecialItemGraphics();

private:
    void BuildTile(const kit::Node& face);
    void BuildBadges(const kit::Node& face);
    void SetRotation(bool isKeyRotated, SGrid2 size);
    void OnClick() { onClickAction(); }
    void HideSpecialGraphics();

    std::vector<Ref<Image>> parts;
    Ref<RectTransform> middlePoint;
    Ref<CanvasGroup> specialGraphics;
    Ref<GameObject> valueGraphics;
    Ref<Label> value;
    Ref<Button> button;
    Action<> onClickAction;
    Tween fade;
};

} // namespace tramvik
