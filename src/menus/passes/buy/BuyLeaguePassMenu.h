#pragma once

#include "menus/passes/buy/BuyTransportPassMenu.h"

namespace tramvik {

class Image;
struct CConfigStaticLeaguePassData;

/// The buy menu of the league pass, whose bonus is warehouse space alone.
class CBuyLeaguePassMenu final : public CBuyTransportPassMenu {
public:
    static CBuyLeaguePassMenu& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    EPreviewSource PreviewSource() const override { return EPreviewSource::BuyLeaguePassMenu; }
    void SetBonus() override;
    EInAppPrice GetStandardInAppPrice() const override;
    EInAppPrice GetBonusInAppPrice() const override;
    /// Whose prices hold; null when the server has named products of its own.
    const CConfigStaticLeaguePassData* PricedPass() const;

    Ref<Image> backgroundPassImage;
};

} // namespace tramvik
