#pragma once

namespace tramvik {
struct CConnectionDataDto;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// Turns a new player into the one that the connection's development switches ask for. Of the named presets it knows
/// `PlayerLevelN` and `Test_PlayerLevelN`, and refuses the others.
void ApplyPresets(CTurn& turn, const CConnectionDataDto& connection);

} // namespace tramvik::sandbox
