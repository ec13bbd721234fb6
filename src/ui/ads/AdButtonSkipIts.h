#pragma once

#include "art/theme/Theme.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataCurrencyManager;
class GameObject;
class Image;

/// The skip-it token on a button that takes one in place of a video.
class CAdButtonSkipIts final : public UiComponent {
public:
    /// It starts hidden.
    static CAdButtonSkipIts& Build(GameObject& root, float size = theme::IconSmall);

    void Construct(CPlayerDataCurrencyManager& currencies);
    bool HaveSkipItTokens() const;
    void SetActive(bool state, bool setGrayscale = false);

private:
    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<Image> token;
};

} // namespace tramvik
