#include "city/builder/BuildingBuilderComponent.h"

#include "city/builder/BuildingBuilder.h"

namespace tramvik {

void CBuildingBuilderComponent::Init(CBuildingBuilder& builder) {
    buildingBuilder = builder;
}

} // namespace tramvik
