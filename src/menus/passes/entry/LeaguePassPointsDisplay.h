#pragma once

#include "menus/passes/entry/TransportPassTokensDisplay.h"

namespace tramvik {

/// The league pass has points of its own in place of a currency.
class CLeaguePassPointsDisplay final : public CTransportPassTokensDisplay {
public:
    static CLeaguePassPointsDisplay& Build(GameObject& root);

    void OnHidden() override;
    void OnUnhidden() override;
    void Refresh() { SetValue(CurrentValue()); }

private:
    void TellSidebar(bool showsGains) const override;
    int TargetValue() const override;
    void PlayParticleFinishSound() override;
    void RegisterChangeCallback() override;
    void UnregisterChangeCallback() override;
    void OnButtonClick() override {}
    void SetPassType() override {}
};

} // namespace tramvik
