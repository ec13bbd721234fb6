#include "menus/negotiation/deal/AttemptMaterialAnimationManager.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CAttemptMaterialAnimationManager& CAttemptMaterialAnimationManager::Build(GameObject& root) {
    return root.Add<CAttemptMaterialAnimationManager>();
}

void CAttemptMaterialAnimationManager::PlayAnimation(EMaterialId material, const RectTransform& from,
                                                     const RectTransform& to, Action<> onComplete) {
    constexpr float Duration = 0.35f;
    constexpr float Height = 60;
    const auto placeOf = [this](const RectTransform& icon) {
        return GetTransform().InverseTransformPoint(CRectTransformExtensions::WorldSpaceCenterPosition(icon));
    };
    RectTransform& goods =
        kit::Node(Object()).Icon("Flying", from.Width(), SpriteOf(material)).At(anchor::Center).GetRectTransform();
    goods.SetLocalPosition(placeOf(from));
    const auto land = [flying = Ref(goods.Object()), done = std::move(onComplete)] {
        flying->Destroy();
        done();
    };
    std::erase_if(flights, std::mem_fn(&Tween::IsDone));
    flights.push_back(
        tweens::Sequence(goods)
            .Append(tweens::LocalJump(goods, placeOf(to), Height, 1, Duration).SetEase(Ease::InOutSine))
            .Join(tweens::Scale(goods, 1.5f, Duration / 2).SetEase(Ease::OutCirc).SetLoops(2, LoopType::Yoyo))
            .OnComplete(Bind(this, land)));
}

void CAttemptMaterialAnimationManager::Complete() {
    for (const Tween& flight : std::exchange(flights, {})) {
        flight.Complete();
    }
}

} // namespace tramvik
