#include "ui/widgets/hints/UiMarker.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/TweenExtensions.h"

#include <algorithm>

namespace tramvik {

namespace {

/// A beat with long rests: a dot that never stood still would have its canvas repainted in every frame.
void SetMarkerBeating(Transform& dot, bool isBeating) {
    constexpr float RestSeconds = 3.5f;
    tweens::Kill(dot);
    dot.SetLocalScale(1);
    if (isBeating) {
        tweens::Sequence(dot)
            .Append(tweens::PunchScale(dot, CTweenExtensions::SmallPunchScaleXY, CTweenExtensions::DefaultTweenDuration,
                                       0, 0))
            .AppendInterval(RestSeconds)
            .SetLoops(Tween::Forever);
    }
}

} // namespace

CUiMarker& CUiMarker::Build(GameObject& root) {
    auto& marker = root.Add<CUiMarker>();
    const auto dot = kit::Marker(kit::Node(root).Fill(), "Dot");
    marker.textValue = dot["Count"];
    std::vector<SpritePtr> faces;
    for (const Color color : {theme::Danger, theme::Spend, theme::Navigate}) {
        Shape face = *dot.Get<Image>().GetShape();
        face.top = face.bottom = color;
        faces.push_back(MakeSprite(face));
    }
    marker.bg = dot.Add<CMultiImage>(faces);
    root.SetActive(false);
    return marker;
}

void CUiMarker::Init(GameObject& home) {
    originalParent = home;
}

void CUiMarker::Set(Callback<int()> number, EUiMarkerType type, GameObject& holder, EUiMarkerTextType shownAs,
                    bool isMaskable) {
    isInUse = true;
    numberFunc = std::move(number);
    textType = shownAs;
    if (Object().Parent() != &holder) {
        Object().SetParent(holder, KeepPose::Local);
        GetRectTransform().Stretch();
    }
    bg->SetImage(std::max(ToUnderlying(type) - 1, 0));
    bg->Object().Get<Image>().maskable = textValue->maskable = isMaskable;
    Refresh();
}

void CUiMarker::Refresh() {
    const int number = numberFunc();
    const bool wasShown = Object().IsActiveSelf();
    Object().SetActive(number != 0 && !hidden);
    textValue->SetText(textType == EUiMarkerTextType::Number            ? std::to_string(number)
                       : textType == EUiMarkerTextType::ExclamationMark ? "!"
                                                                        : "");
    if (wasShown != Object().IsActiveSelf()) {
        SetMarkerBeating(bg->GetTransform(), !wasShown);
    }
}

void CUiMarker::Recycle() {
    isInUse = false;
    numberFunc = {};
    Object().SetParent(*originalParent, KeepPose::Local);
    Refresh();
}

void CUiMarker::OverrideHide(bool state) {
    hidden = state;
    Refresh();
}

void CUiMarkerManager::Init() {
    CBaseGame::Instance().SceneManager->OnLoadingStart +=
        Bind(this, [this](EGameMode mode) { HideAll(mode == EGameMode::CrateOpening); });
}

CUiMarker& CUiMarkerManager::GetMarker(Callback<int()> numberFunc, EUiMarkerType type, GameObject& holder,
                                       EUiMarkerTextType textType, bool maskable) {
    // A marker dies with a holder that is destroyed.
    std::erase(markersPool, nullptr);
    const auto free =
        std::ranges::find_if(markersPool, [](const Ref<CUiMarker>& marker) { return !marker->IsInUse(); });
    CUiMarker& marker = free != markersPool.end() ? **free : Spawn();
    marker.Set(std::move(numberFunc), type, holder, textType, maskable);
    return marker;
}

void CUiMarkerManager::SetMarker(const Callback<int()>& valueFunc, Ref<CUiMarker>& marker, GameObject& holder,
                                 EUiMarkerType type, EUiMarkerTextType textType, bool maskable) {
    if (valueFunc() <= 0) {
        if (marker) {
            std::exchange(marker, nullptr)->Recycle();
        }
    } else if (marker) {
        marker->Set(valueFunc, type, holder, textType, maskable);
    } else {
        marker = GetMarker(valueFunc, type, holder, textType, maskable);
    }
}

void CUiMarkerManager::HideAll(bool state) {
    areHidden = state;
    std::erase(markersPool, nullptr);
    for (const Ref<CUiMarker>& marker : markersPool) {
        marker->OverrideHide(state);
    }
}

CUiMarker& CUiMarkerManager::Spawn() {
    CUiMarker& marker = Template<CUiMarker>("Marker", &CUiMarker::Build).Instantiate(Object());
    marker.Init(Object());
    marker.OverrideHide(areHidden);
    return *markersPool.emplace_back(marker);
}

void CUiMarkerWrapper::Set(CUiMarkerManager& manager, const Callback<int()>& valueFunc, EUiMarkerType type,
                           EUiMarkerTextType textType, GameObject* overrideHolder) {
    manager.SetMarker(valueFunc, marker, overrideHolder ? *overrideHolder : *Holder, type, textType);
}

void CUiMarkerWrapper::Set(CUiMarkerManager& manager, int value, EUiMarkerType type, EUiMarkerTextType textType,
                           GameObject* overrideHolder) {
    Set(manager, Unowned([value] { return value; }), type, textType, overrideHolder);
}

void CUiMarkerWrapper::Recycle() {
    if (marker) {
        std::exchange(marker, nullptr)->Recycle();
    }
}

} // namespace tramvik
