#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Image;
class CUiCarousel;

/// One page of a carousel.
class CUiCarouselContent : public UiComponent {
public:
    virtual void Init(CUiCarousel& carousel);
    virtual void SetActive(bool state);
    /// Whenever it is shown.
    virtual void Refresh() {}

    bool IsHidden = false;

protected:
    Ref<CUiCarousel> parentCarousel;
};

/// Shows one of several pages, with buttons and points under them, and may turn them by itself.
class CUiCarousel final : public UiComponent {
public:
    /// Without an interval it turns only by its buttons.
    static CUiCarousel& Build(GameObject& root, float autoSwitchInterval = 0);
    /// For the view: a new object to build a `CUiCarouselContent` on.
    GameObject& AddPage(std::string name);

    /// Leaves it switched off.
    void Init();
    void SetActive(bool state);
    void HideContent(int index, bool hidden);
    void PauseAutoswitch(bool paused) { autoswitchPaused = paused; }
    /// Ignored during a slide, and while one that it made by itself settles.
    void CycleLeft() { CycleByHand(-1); }
    void CycleRight() { CycleByHand(1); }
    int ActiveIndex() const { return activeIndex; }
    bool IsSliding() const { return slide.IsActive(); }

private:
    void Update() override;
    void OnReset();
    void RepaintPoints();
    int GetNextIndex(int step) const;
    void CycleByHand(int step);
    void Cycle(int step);
    CUiCarouselContent& PageAt(int index) const { return *contents.at(static_cast<size_t>(index)); }

    Ref<GameObject> pages;
    Ref<GameObject> controls;
    Ref<GameObject> pointRow;
    std::vector<Ref<CUiCarouselContent>> contents;
    std::vector<Ref<Image>> points;
    Tween slide;
    float autoSwitchInterval = 0;
    float nextCycleTime = 0;
    float inputLockedUntil = 0;
    int activeIndex = 0;
    bool isActive = false;
    bool autoswitchPaused = false;
};

} // namespace tramvik
