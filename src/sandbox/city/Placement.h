#pragma once

namespace tramvik {
struct CBuildBuildingRequest;
struct CBuildBuildingResponse;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// Charges for a new building and places it. The caller has checked that the player may have one more of its kind.
void PlaceNewBuilding(CTurn& turn, const CBuildBuildingRequest& request, CBuildBuildingResponse& response);

} // namespace tramvik::sandbox
