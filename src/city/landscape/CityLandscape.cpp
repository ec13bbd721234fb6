#include "city/landscape/CityLandscape.h"

#include "city/landscape/CityCountry.h"
#include "city/landscape/CityLayout.h"
#include "city/landscape/CityLooks.h"
#include "city/waste/WasteDumpPositionData.h"
#include "core/camera/MovementContinentData.h"
#include "core/graphics/EventDressing.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

CCityLandscape& CCityLandscape::Build(GameObject& root) {
    static const MeshPtr ground = cityCountry::BuildGround();
    static const std::vector<MeshPtr> scenery = cityCountry::BuildScenery();
    cityLooks::AddDaylight(root, 110, 330);
    cityLooks::AddFlat(root, "Ground", ground);
    for (const MeshPtr& mesh : scenery) {
        root.CreateChild("Scenery").Add<MeshRenderer>(mesh);
    }
    CEventDressing::PlaceIn(root, {2.2f, 0, -21.2f}, 0.22f);
    // By the fountain, where the first view shows it.
    CEventDressing::PlaceSightIn(root, {21.9f, 0, -9.6f}, 0.4f);
    return root.Add<CCityLandscape>();
}

void CCityLandscape::SetUpCamera(CMovementContinentData& limits) const {
    limits.MovementBounds = Bounds::FromMinMax({-48, 16, -48}, {48, 44, 48});
    for (const auto& [id, place] : {std::pair(EMovementPosition::Default, cityLayout::TownView),
                                    std::pair(EMovementPosition::IndustrialZone, cityLayout::FactoryView)}) {
        limits.positions[id] = Object().CreateChild(EnumName(id)).GetTransform();
        limits.positions[id]->SetPosition(place);
    }
}

void CCityLandscape::AddWasteMarkers(CWasteDumpPositionsManager& positions) const {
    using enum EWasteDumpArea;
    for (const float x : {-1.9f, -11.2f, -20.7f, -30.2f}) {
        positions.AddMarker({x, 0, -35.2f}, CityFactories, x < -30);
        positions.AddMarker({x - 4.5f, 0, -45.4f}, CityFactories, x > -2);
    }
    positions.AddMarker({17.5f, 0, -36.5f}, CityTransportBuildings, true);
    positions.AddMarker({14.5f, 0, -36.5f}, CityTransportBuildings);
    positions.AddMarker({29.5f, 0, -37}, CityTransportBuildings, true);
    positions.AddMarker({29.5f, 0, -19}, CityTransportBuildings);
    positions.AddMarker({21.5f, 0, -14.5f}, CityResidentialArea);
    positions.AddMarker({5.5f, 0, -21}, CityResidentialArea);
    positions.AddMarker({-7, 0, -21}, CityResidentialArea);
}

} // namespace tramvik
