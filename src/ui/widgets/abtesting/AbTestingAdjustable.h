#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/RemoteConfigKey.h"

#include <algorithm>

namespace tramvik {

/// The remote configuration's text for a key.
std::string AbTestValueOf(ERemoteConfigKey key);

/// A widget with one variant for each value of an A/B test. `TState` has a text `AbTestValue`.
template <class TState> class CAbTestingAdjustable : public UiComponent {
public:
    CAbTestingAdjustable(ERemoteConfigKey testKey, std::vector<TState> variants)
        : key(testKey), states(std::move(variants)) {}

    /// False, with nothing changed, when no variant answers to the value.
    virtual bool TrySetVariant() = 0;

protected:
    /// The first that matches, or null.
    const TState* GetState() const {
        const auto found = std::ranges::find(states, AbTestValueOf(key), &TState::AbTestValue);
        return found == states.end() ? nullptr : &*found;
    }

private:
    ERemoteConfigKey key;
    std::vector<TState> states;
};

struct CAbTestStateButton {
    std::string AbTestValue;
    float Width = 0;
    float Height = 0;
};

/// Sizes the button on its object.
class CAbTestingAdjustableButton final : public CAbTestingAdjustable<CAbTestStateButton> {
public:
    using CAbTestingAdjustable::CAbTestingAdjustable;
    /// With the variants of the test of the go-to buttons.
    static CAbTestingAdjustableButton& AddToGoToButton(GameObject& button);

    bool TrySetVariant() override;
};

struct CAbTestStateImage {
    std::string AbTestValue;
    SpritePtr Sprite;
    std::optional<Vec2> AnchoredPosition{};
    std::optional<Vec2> SizeDelta{};
};

/// Changes the image on its object when its menu opens.
class CAbTestingAdjustableImage final : public CAbTestingAdjustable<CAbTestStateImage>, public IMenuPartOpenStart {
public:
    using CAbTestingAdjustable::CAbTestingAdjustable;

    bool TrySetVariant() override;
    void OnMenuOpenStart() override { TrySetVariant(); }
};

struct CAbTestSprite {
    std::string AbTestValue;
    SpritePtr Sprite;
};

/// Changes the sprite of the image on its object whenever it is enabled.
class CUiAbTestImage final : public CAbTestingAdjustable<CAbTestSprite> {
public:
    using CAbTestingAdjustable::CAbTestingAdjustable;

    bool TrySetVariant() override;

private:
    void OnEnable() override { TrySetVariant(); }
};

} // namespace tramvik
