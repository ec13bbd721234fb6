#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataStoreManager;
struct CPlayerDataCityPromo;

/// Leads from a city promotion to what it advertises.
class CPromoCityGoToProvider {
public:
    CPromoCityGoToProvider(Component& sender, CMenuManagerGlobal& menus, CPlayerDataStoreManager& store);

    /// Does nothing for an offer that is no longer on show.
    void GoTo(const CPlayerDataCityPromo& promo) const;

private:
    bool TryOpenPopUpOffer(const std::string& offerName) const;
    bool IsSpecialOffer(const std::string& offerName) const;

    Ref<Component> owner;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPlayerDataStoreManager> storeManager;
};

} // namespace tramvik
