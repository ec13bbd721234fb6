#pragma once

#include "art/theme/Theme.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataCurrencyManager;
class GameObject;
class Image;

/// What a button of your own takes: a video, or the skip-it token that the player holds in place of one.
class CAdCostIcon final : public UiComponent {
public:
    static CAdCostIcon& Build(GameObject& root, float size = theme::IconSmall);

    void Construct(CPlayerDataCurrencyManager& currencies);

private:
    void Update() override;

    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<Image> video;
    Ref<Image> token;
};

} // namespace tramvik
