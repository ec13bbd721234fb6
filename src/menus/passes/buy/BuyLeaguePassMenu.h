#pragma once

#include "menus/passes/buy/BuyTransportPassMenu.h"

namespace tramvik {

class Image;
struct CConfigStaticLeaguePassData;

/// The buy menu of the league pass, whose extras are warehouse space and a contract a day.
class CBuyLeaguePassMenu final : public CBuyTransportPassMenu {
public:
    static CBuyLeaguePassMenu& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    EPreviewSource PreviewSource() const override { return EPreviewSource::BuyLeaguePassMenu; }
    const char* ExtrasKey() const override { return "BuyPassMenu.League.PremiumWithBonus.Info"; }
    void SetBonus() override;
    EInAppPrice GetStandardInAppPrice() const override;
    EInAppPrice GetBonusInAppPrice() const override;
    /// Whose prices hold; null when the server has named products of its own.
    const CConfigStaticLeaguePassData* PricedPass() const;

    Ref<Image> backgroundPassImage;
};

} // namespace tramvik
