/*
 * Renders a task's debug data as one line of names and values, with the materials joined by
 * dashes.
 */
#include "protocol/logistics/HyperloopDto.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string CHyperloopDebugData::ToString() const {
    return Format("{0}: {1}, {2}: {3}", "EngagementBoostValue", EngagementBoostValue, "RootMaterials",
                  Join("-", RootMaterials));
}

} // namespace tramvik
