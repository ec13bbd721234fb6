#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;
class CPlayerDataPremiumSupportManager;
class CPlayerDataProfileManager;

/// The button that writes to support: to the premium one for as long as the player is entitled to that.
class CAnnouncementsSupport final : public UiComponent, public IMenuPartOpenStart, public IMenuPartAutoEnable {
public:
    static CAnnouncementsSupport& Build(GameObject& root);

    void Construct(CPlayerDataPremiumSupportManager& premiumSupport, CPlayerDataProfileManager& profile);
    void OnMenuOpenStart() override { ShowSupport(); }

private:
    void Update() override;
    void ShowSupport();
    void WriteTo(const std::string& address) const;

    Ref<Button> normalSupportButton;
    Ref<Button> premiumSupportButton;
    Ref<CPlayerDataPremiumSupportManager> premiumSupportManager;
    Ref<CPlayerDataProfileManager> profileManager;
};

} // namespace tramvik
