#pragma once

#include "platform/base/Enum.h"

#include <string>

namespace tramvik {

TRAMVIK_ENUM(EUserCloudMetadata, int, None = 0, PlayerUid = 1)

/// Facts about the user that go with the engine's own crash reports.
class CCloudDiagnostics {
public:
    static void SetUserMetadata(EUserCloudMetadata type, const std::string& value);
};

} // namespace tramvik
