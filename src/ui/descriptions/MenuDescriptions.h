#pragma once

#include "core/assets/ids/MenuDescriptionId.h"
#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

struct CDescriptionItem;
class Image;
class Label;

/// One picture of a description, with its caption and the arrow to the next.
class CMenuDescriptionsItem final : public UiComponent {
public:
    static CMenuDescriptionsItem& Build(GameObject& root, bool hasArrow);

    void Set(const CDescriptionItem& item);
    /// Adds its popping in to the end of a sequence.
    void AddSteps(const Tween& sequence);
    void StopHopping() { hop.Kill(); }

private:
    void StartHopping();

    Ref<Image> image;
    Ref<Image> bgImage;
    Ref<Label> text;
    Ref<Image> animatedImage;
    Ref<Label> animatedText;
    Ref<RectTransform> itemHolder;
    Ref<RectTransform> arrow;
    Tween hop;
};

/// Explains a feature in three pictures that pop in one after another. Afterwards any tap closes it.
class CMenuDescriptions final : public CMenuTramvikBase, public IUnderlayMenuDark {
public:
    using EMenuDescriptionId = tramvik::EMenuDescriptionId;

    static CMenuDescriptions& Build(GameObject& root);

    bool CanBeClosedByEscape() const override { return MenuState() == EMenuState::Opened && !loopSequence.IsActive(); }
    void SetDescription(EMenuDescriptionId id) { activeDescriptionId = id; }
    EMenuDescriptionId ActiveDescriptionId() const { return activeDescriptionId; }
    void StartAnimatingActiveDescription();

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void SetTemplates();
    void PulseClickAnywhereText();
    void OnTap();

    std::vector<Ref<CMenuDescriptionsItem>> templates;
    Ref<RectTransform> clickAnywhereText;
    EMenuDescriptionId activeDescriptionId = EMenuDescriptionId::None;
    Tween loopSequence;
};

} // namespace tramvik
