#include "ui/descriptions/MenuDescriptions.h"

#include "art/kit/Kit.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"
#include "platform/render/Sprite.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float DescriptionPopSeconds = 0.4f;
constexpr float DescriptionFrameSlack = 10;

} // namespace

void CMenuDescriptionsItem::Set(const CDescriptionItem& item) {
    image->SetSprite(CBundleLinkExtensions::LoadItemFromBundleManager<Sprite>(item.Sprite));
    kit::Node(image->Object())
        .Size(glm::clamp(item.SizeDelta, Vec2(0), itemHolder->Size() + DescriptionFrameSlack))
        .At(anchor::Center, item.AnchoredPosition);
    text->SetText(Tr(item.LocalizationKey));
    bgImage->SetEnabled(item.ShowBackground);

    const CAnimatedGraphic& part = item.AnimatedPart;
    const SpritePtr partSprite = part.GetSprite();
    animatedImage->Object().SetActive(partSprite != nullptr);
    animatedImage->SetSprite(partSprite);
    animatedImage->GetRectTransform().SetAnchoredPosition(part.AnchoredPosition);
    animatedImage->GetTransform().SetLocalScale(part.Scale);
    animatedText->Object().SetActive(part.Text.has_value());
    if (part.Text) {
        animatedText->SetText(part.Text->Value);
        animatedText->SetFontSize(part.Text->FontSize);
        animatedText->GetRectTransform().SetAnchoredPosition(part.Text->AnchoredPosition);
    }

    for (Transform* popping :
         {static_cast<Transform*>(itemHolder.Get()), &text->GetTransform(), static_cast<Transform*>(arrow.Get())}) {
        if (popping) {
            popping->SetLocalScale(0);
        }
    }
}

void CMenuDescriptionsItem::AddSteps(const Tween& sequence) {
    const auto pop = [&](Transform& target, float overlap) {
        sequence.Insert(std::max(sequence.Duration() - overlap, 0.f),
                        tweens::Scale(target, 1, DescriptionPopSeconds).SetEase(Ease::OutBack));
    };
    sequence.AppendCallback([] { PlaySound(EAudioSound::TabPop); });
    pop(*itemHolder, 0.2f);
    pop(text->GetTransform(), 0.3f);
    if (arrow) {
        pop(*arrow, 0.2f);
    }
    sequence.AppendCallback(Bind(this, &CMenuDescriptionsItem::StartHopping));
}

void CMenuDescriptionsItem::StartHopping() {
    RectTransform& part = animatedImage->GetRectTransform();
    hop.Kill();
    hop = tweens::Sequence(*this)
              .Append(tweens::AnchoredJump(part, part.AnchoredPosition(), 20, 1, 0.5f))
              .AppendInterval(2)
              .SetLoops(Tween::Forever);
}

void CMenuDescriptions::MenuOpenStart() {
    SetTemplates();
    CMenuTramvikBase::MenuOpenStart();
}

void CMenuDescriptions::SetTemplates() {
    const CConfigMenuDescription* page = CResources::Instance().MenuDescriptions.GetConfig(activeDescriptionId);
    if (page && page->type != EDescriptionLoopType::ThreeColumn) {
        CDebug::LogError(Format("No help page is laid out as {0}, so this one stays empty", page->type));
        page = nullptr;
    }
    for (size_t i = 0; i < templates.size(); ++i) {
        const bool isUsed = page && i < page->items.size();
        templates[i]->StopHopping();
        templates[i]->Object().SetActive(isUsed);
        if (isUsed) {
            templates[i]->Set(page->items[i]);
        }
    }
    tweens::Kill(*clickAnywhereText);
    clickAnywhereText->SetLocalScale(0);
}

void CMenuDescriptions::MenuOpenEnd() {
    StartAnimatingActiveDescription();
    CMenuTramvikBase::MenuOpenEnd();
}

void CMenuDescriptions::StartAnimatingActiveDescription() {
    SetTemplates();
    loopSequence.Kill();
    loopSequence = tweens::Sequence(*this).OnComplete(Bind(this, &CMenuDescriptions::PulseClickAnywhereText));
    for (const Ref<CMenuDescriptionsItem>& item : templates) {
        item->AddSteps(loopSequence);
    }
}

void CMenuDescriptions::PulseClickAnywhereText() {
    tweens::Scale(*clickAnywhereText, 1, 0.3f).OnComplete(Bind(this, [this] {
        tweens::Scale(*clickAnywhereText, 1.2f, 0.8f).SetLoops(Tween::Forever, LoopType::Yoyo);
    }));
}

void CMenuDescriptions::MenuCloseStart() {
    loopSequence.Kill();
    tweens::Kill(*clickAnywhereText);
    for (const Ref<CMenuDescriptionsItem>& item : templates) {
        item->StopHopping();
    }
    CMenuTramvikBase::MenuCloseStart();
}

void CMenuDescriptions::OnTap() {
    if (CanBeClosedByEscape()) {
        QueuCloseThisMenu();
    }
}

} // namespace tramvik
