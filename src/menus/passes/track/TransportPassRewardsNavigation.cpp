#include "menus/passes/track/TransportPassRewardsNavigation.h"

#include "engine/math/Math.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CTransportPassRewardsNavigationIcon::Init(CTransportPassRewardsContent& rewardsTrack) {
    track = rewardsTrack;
    face->SetActive(false);
}

void CTransportPassRewardsNavigationIcon::Set(bool isAtEnd) {
    if (isAtEnd) {
        // Or else the last of them would show once the track has come to rest.
        lastTargets.clear();
        SetForTier(CTransportPassRewardsContent::NoTier);
    } else {
        SetForTier(GetNextSpecialTier());
    }
}

int CTransportPassRewardsNavigationIcon::GetNextSpecialTier() {
    constexpr size_t RememberedTargets = 4;
    const int current = track->GetNextSpecialTier(-0.1f);
    const bool isAhead = lastTargets.empty() || lastTargets.front() < current;
    const int answer = isAhead ? current : lastTargets.front();
    lastTargets.push_back(current);
    if (lastTargets.size() > RememberedTargets) {
        lastTargets.pop_front();
    }
    movedInThisFrame = true;
    if (!Object().IsActiveInHierarchy()) {
        lastTargets.clear();
    } else if (!settleRoutine.IsRunning()) {
        settleRoutine = StartRoutine(SettleTargets());
    }
    return answer;
}

Routine CTransportPassRewardsNavigationIcon::SettleTargets() {
    while (!lastTargets.empty()) {
        if (!std::exchange(movedInThisFrame, false)) {
            if (lastTargets.size() == 1) {
                SetForTier(lastTargets.front());
            }
            lastTargets.pop_front();
        }
        co_await WaitFrame();
    }
}

void CTransportPassRewardsNavigationIcon::SetForTier(int tier) {
    const CTransportPassLineData* line = track->GetDataOnTier(tier);
    if (!line) {
        ShowPicture(nullptr);
        return;
    }
    ShowPicture(SRewardLook(line->Premium.Reward, ERegion::Region1).picture);
}

void CTransportPassRewardsNavigationIcon::ShowPicture(const SpritePtr& sprite) {
    face->SetActive(sprite != nullptr);
    if (sprite) {
        picture->SetSprite(sprite);
    }
}

void CTransportPassRewardsNavigationIcon::OnNavigationSpecial() {
    const int tier = track->GetNextSpecialTier(-0.1f);
    if (tier != CTransportPassRewardsContent::NoTier) {
        track->ScrollTo(track->GetNormalizedPositionFromTier(static_cast<float>(tier - 1)));
    }
}

void CTransportPassRewardsNavigation::Init(CTransportPassRewardsContent& rewardsTrack) {
    track = rewardsTrack;
    specialNavigationIcon->Init(rewardsTrack);
}

void CTransportPassRewardsNavigation::SetVisibility() {
    const ETrainSide side = track->AllRewardsClaimed() ? ETrainSide::InView : FindTrain();
    leftTrainButton->SetActive(side == ETrainSide::Left);
    rightTrainButton->SetActive(side == ETrainSide::Right);
    const int next = CMath::RoundToInt(track->CurrentSliderPosition() + 2);
    const std::string number = Format("{0}", std::min(next, track->RewardsLayout().TotalItems()));
    leftNumber->SetText(number);
    rightNumber->SetText(number);

    const float x = track->RewardsLayout().GetScrollRect().NormalizedPosition().x;
    specialNavigationIcon->Set(x >= 1 - track->NormalizedPaddingRight());
}

void CTransportPassRewardsNavigation::LateUpdate() {
    const std::array buttons{&*leftTrainButton, &*rightTrainButton, &specialNavigationIcon->Object()};
    track->ShowSigns([&](const RectTransform& sign) {
        const Vec2 number = sign.ScreenRect().Center();
        return std::ranges::none_of(buttons, [number](GameObject* button) {
            return button->IsActiveInHierarchy() && RectOf(*button).ScreenRect().Contains(number);
        });
    });
}

auto CTransportPassRewardsNavigation::FindTrain() const -> ETrainSide {
    /// How much of the train must be in view.
    constexpr float Inset = 143;
    const ScrollRect& scroll = track->RewardsLayout().GetScrollRect();
    const float margin = (scroll.Viewport().Width() / 2 - Inset) / scroll.Content()->Width();
    const float train = track->GetNormalizedPositionFromTier(static_cast<float>(track->GetCurrentTier()));
    const float distance = train - scroll.NormalizedPosition().x;
    return std::abs(distance) < margin ? ETrainSide::InView : distance > 0 ? ETrainSide::Right : ETrainSide::Left;
}

void CTransportPassRewardsNavigation::OnNavigationTrain() {
    track->ScrollTo(track->GetNormalizedPositionFromTier(static_cast<float>(track->GetCurrentTier() + 1)));
}

} // namespace tramvik
