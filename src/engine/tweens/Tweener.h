/*
 * Ties a tween to the life of its object and menu. Enabling may start `tween`, disabling and
 * destroying stop what plays, and the menu's events pause and resume it. All of them act on
 * `actualTween`, the clone played last.
 */
#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/tweens/TweenBase.h"
#include "platform/scene/Component.h"

#include <map>

namespace tramvik {

/// Plays a described animation on its object: `icon.Add<CTweener>(tweenAssets::Pulse())`.
class CTweener : public Component, public IMenuPartOpenStart, public IMenuPartCloseEnd {
public:
    explicit CTweener(TweenAsset asset = nullptr, bool playsByItself = true)
        : tween(std::move(asset)), autoActive(playsByItself) {}

    GameObject& Target() const { return Object(); }
    bool IsTweening() const { return actualTween && actualTween->IsTweening(); }

    /// Both stop what is playing first.
    void Tween(const Action<>& onComplete = {}) { Tween(tween, onComplete); }
    // A null asset only stops the current tween, and `onComplete` is then not called.
    void Tween(const TweenAsset& asset, const Action<>& onComplete);
    void Stop();
    void SetPause(bool pauseStatus);

    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

    TweenAsset tween;
    /// Plays whenever it is enabled.
    bool autoActive;
    bool pauseTweenWhenMenuCloses = true;

protected:
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void OnDestroy() override;

private:
    std::map<TweenAsset, std::shared_ptr<CTween>> tweenInstanceDictionary;
    // Null until the first play, and still set after a stop.
    std::shared_ptr<CTween> actualTween;
};

} // namespace tramvik
