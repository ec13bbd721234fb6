#include "ui/widgets/lists/UiCarousel.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/buttons/UiButtonSound.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float CarouselSlideSeconds = 0.4f;
constexpr float CarouselSettleSeconds = 0.6f;

} // namespace

void CUiCarouselContent::Init(CUiCarousel& carousel) {
    parentCarousel = carousel;
    Refresh();
}

void CUiCarouselContent::SetActive(bool state) {
    Object().GetOrAdd<CanvasGroup>().SetShown(state);
    if (state) {
        Refresh();
    }
}

CUiCarousel& CUiCarousel::Build(GameObject& root, float autoSwitchInterval) {
    auto& carousel = root.Add<CUiCarousel>();
    carousel.autoSwitchInterval = autoSwitchInterval;
    const auto column = kit::Node(root).Column(theme::GapSmall);
    carousel.pages = column.Box("Pages").Grow().Clip();

    const auto controls = column.Row("Controls", theme::Gap).Align(anchor::Center);
    const auto addButton = [&](const char* name, Symbol sign, Action<> onClick) {
        const auto button = kit::IconButton(controls, name, kit::Role::Quiet, sign, theme::SmallButtonHeight);
        button.Add<CUiButtonSound>();
        button.Get<Button>().OnClick.AddListener(std::move(onClick));
    };
    addButton("Previous", Symbol::Left, Bind(&carousel, &CUiCarousel::CycleLeft));
    carousel.pointRow = controls.Row("Points", theme::GapSmall);
    addButton("Next", Symbol::Right, Bind(&carousel, &CUiCarousel::CycleRight));
    carousel.controls = controls;
    return carousel;
}

GameObject& CUiCarousel::AddPage(std::string name) {
    points.push_back(kit::Node(*pointRow).Box("Point").Size(16, 16).Paint(theme::Track, theme::Round));
    return kit::Node(*pages).Box(std::move(name)).Fill();
}

void CUiCarousel::Init() {
    for (GameObject* page : pages->Children()) {
        contents.emplace_back(page->GetOrAdd<CUiCarouselContent>())->Init(*this);
    }
    OnReset();
}

void CUiCarousel::SetActive(bool state) {
    slide.Complete();
    isActive = state;
    nextCycleTime = Time::Now() + autoSwitchInterval;
    for (int index = 0; index < CountOf(contents); ++index) {
        PageAt(index).SetActive(state && index == activeIndex);
    }
}

void CUiCarousel::HideContent(int index, bool hidden) {
    if (std::exchange(PageAt(index).IsHidden, hidden) != hidden) {
        OnReset();
    }
}

void CUiCarousel::OnReset() {
    const auto isShown = [](const Ref<CUiCarouselContent>& page) { return !page->IsHidden; };
    const auto first = std::ranges::find_if(contents, isShown);
    activeIndex = first == contents.end() ? 0 : static_cast<int>(first - contents.begin());
    controls->SetActive(std::ranges::count_if(contents, isShown) > 1);
    RepaintPoints();
    SetActive(isActive);
}

void CUiCarousel::RepaintPoints() {
    for (int index = 0; const Ref<Image>& point : points) {
        point->Object().SetActive(!PageAt(index).IsHidden);
        point->SetColor(index++ == activeIndex ? theme::Navigate : theme::Track);
    }
}

int CUiCarousel::GetNextIndex(int step) const {
    int index = activeIndex;
    do {
        index = (index + step + CountOf(contents)) % CountOf(contents);
    } while (index != activeIndex && PageAt(index).IsHidden);
    return index;
}

void CUiCarousel::CycleByHand(int step) {
    if (!slide.IsActive() && Time::Now() >= inputLockedUntil) {
        nextCycleTime = Time::Now() + autoSwitchInterval;
        Cycle(step);
    }
}

void CUiCarousel::Cycle(int step) {
    if (contents.empty() || slide.IsActive() || GetNextIndex(step) == activeIndex) {
        return;
    }
    CUiCarouselContent& leaving = PageAt(activeIndex);
    activeIndex = GetNextIndex(step);
    CUiCarouselContent& coming = PageAt(activeIndex);
    RepaintPoints();

    const float distance = GetRectTransform().Width() * static_cast<float>(step);
    coming.GetRectTransform().SetAnchoredPosition({distance, 0});
    coming.SetActive(true);
    slide = tweens::Sequence(*this)
                .Append(tweens::AnchoredMoveX(coming.GetRectTransform(), 0, CarouselSlideSeconds))
                .Join(tweens::AnchoredMoveX(leaving.GetRectTransform(), -distance, CarouselSlideSeconds))
                .OnComplete(Bind(&leaving, [&leaving] {
                    leaving.SetActive(false);
                    leaving.GetRectTransform().SetAnchoredPosition({0, 0});
                }));
}

void CUiCarousel::Update() {
    if (isActive && autoSwitchInterval > 0 && !autoswitchPaused && Time::Now() > nextCycleTime) {
        inputLockedUntil = Time::Now() + CarouselSettleSeconds;
        nextCycleTime = inputLockedUntil + autoSwitchInterval;
        Cycle(1);
    }
}

} // namespace tramvik
