#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/text/TextStyle.h"

namespace tramvik {

class CPlayerDataCurrencyManager;
class GameObject;
class Image;
class Label;

/// An icon and a label that say "Ads", or "SkipIts" while the player has a token. They keep themselves current.
class CSkipItGraphics final : public UiComponent {
public:
    static constexpr const char* VideoIcon = "🎬";

    static CSkipItGraphics& Build(GameObject& root, const TextStyle& style);

    void Construct(CPlayerDataCurrencyManager& currencies);

private:
    void Update() override;
    void Repaint();

    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<Image> icon;
    Ref<Label> label;
    bool showsToken = false;
};

} // namespace tramvik
