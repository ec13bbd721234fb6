#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/LandForSale.h"

namespace tramvik {

class CBuildingParticleSystem;
class CLandForSaleField;
class CPlayerDataOwnedLandForSaleManager;
class Container;

/// Stands a field on every plot that the player does not own, and decides which are for sale.
class CLandForSaleManager final : public Component {
public:
    void Construct(Container& container, CPlayerDataOwnedLandForSaleManager& ownedLand);
    void Init();

    /// After a purchase, with the plot that the player's data has just gained.
    void SetFields(ELandForSale bought = ELandForSale::None);
    bool IsForSale(ELandForSale id) const;
    /// Null when there is none.
    CLandForSaleField* GetFirstFieldForSale() const;

private:
    void InitFields();
    void BatchAll();
    void UpdateField(CLandForSaleField& field) const;

    std::vector<Ref<CLandForSaleField>> fields;
    Ref<CBuildingParticleSystem> buyParticleFx;
    Ref<Container> diContainer;
    Ref<CPlayerDataOwnedLandForSaleManager> ownedLandManager;
};

} // namespace tramvik
