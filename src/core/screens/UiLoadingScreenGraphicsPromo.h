#pragma once

#include "core/screens/UiLoadingScreenGraphicsPromoDataProvider.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

#include <optional>

namespace tramvik {

class CGameModeManager;
class CPlayerDataRefreshUserManager;
class Image;
class Label;

/// The poster of an event or a pass, which the loading screen shows in place of its own picture.
class CUiLoadingScreenGraphicsPromo final : public Component {
public:
    static CUiLoadingScreenGraphicsPromo& Build(GameObject& root);

    void Construct(CPlayerDataRefreshUserManager& refreshUser, CGameModeManager& modes);
    void ResetObject();

    /// False, and hidden, when nothing is to be promoted.
    bool TryShow();
    void Hide();

private:
    static constexpr Int2 PassPrizesSize{1100, 500};

    bool IsSideModeInvolved() const;
    void Repaint(const CUiLoadingScreenPromotionInfo& info);

    std::optional<CUiLoadingScreenGraphicsPromoDataProvider> provider;
    Ref<CGameModeManager> gameModeManager;
    Ref<Image> titleBackground;
    Ref<Label> title;
    Ref<Label> secondaryTitle;
    Ref<Image> mainImage;
    Ref<Image> passPrizes;
    Ref<Image> currencyIcon;
    Ref<Label> duration;
};

} // namespace tramvik
