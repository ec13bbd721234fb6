#include "menus/mining/board/MiningBiomeGoldReward.h"

#include "art/kit/Kit.h"
#include "art/kit/Prop.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "platform/tween/Tweens.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

namespace tramvik {

CMiningBiomeGoldReward& CMiningBiomeGoldReward::Build(GameObject& root) {
    auto& reward = root.Add<CMiningBiomeGoldReward>();
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    const auto face = kit::Node(root).Size(320, 190).Solid().Tappable();
    kit::Prop(face).Glow({0, 0}, {620, 330}, theme::Spend.WithAlpha(0.55f));
    const auto heap = face.Box("Heap").Size(300, 180).At(anchor::Center);
    heap.Icon("Left", 110, "🪙").At(anchor::Center, {-86, -22});
    heap.Icon("Right", 110, "🪙").At(anchor::Center, {86, -22});
    heap.Icon("Gold", 160, "💰").At(anchor::Center, {0, 12});
    reward.valueText = heap.Label("Value", theme::OnScene(theme::Heading)).Size(240, 46).At(anchor::Bottom, {0, -6});
    reward.pulse = heap.Add<CTweener>(tweenAssets::Pulse(), false);
    root.SetActive(false);
    return reward;
}

void CMiningBiomeGoldReward::Init(CMiningGridViewer& viewer) {
    board = viewer;
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CMiningBiomeGoldReward::OnClick));
}

void CMiningBiomeGoldReward::Show(const std::shared_ptr<Biome>& hall) {
    biome = hall;
    hideTween.Kill();
    GetTransform().SetLocalScale(1);
    valueText->SetText(Format("x{0}", biome->CountGoldRewardValue));
    Object().SetActive(true);
}

void CMiningBiomeGoldReward::Hide() {
    hideTween.Kill();
    pulse->Stop();
    Object().SetActive(false);
}

bool CMiningBiomeGoldReward::IsActive() const {
    return Object().IsActiveSelf() && !biome->IsClaimedGoldReward();
}

void CMiningBiomeGoldReward::SetPulse(bool pulses) {
    if (pulses && IsActive()) {
        pulse->Tween();
    } else {
        pulse->Stop();
    }
}

void CMiningBiomeGoldReward::OnClick() {
    if (IsActive() && !TryClaim()) {
        CMiningGridViewer::ShowRefusal(EMiningCellProcessClaimStatus::Locked);
    }
}

bool CMiningBiomeGoldReward::TryClaim() {
    if (!IsActive()) {
        return false;
    }
    auto result = EMiningCellProcessClaimStatus::None;
    board->Manager().RequestClaimGoldReward(biome->Index(),
                                            Unowned([&](EMiningCellProcessClaimStatus status) { result = status; }));
    if (result != EMiningCellProcessClaimStatus::Success) {
        return false;
    }
    pulse->Stop();
    board->RewardProgressBar().CollectGold(GetRectTransform(), biome->CountGoldRewardValue, false);
    HideWithAnimation();
    return true;
}

void CMiningBiomeGoldReward::HideWithAnimation() {
    constexpr float HideDuration = 0.2f;
    hideTween = tweens::Scale(GetTransform(), 0, HideDuration).OnComplete(Bind(this, &CMiningBiomeGoldReward::Hide));
}

} // namespace tramvik
