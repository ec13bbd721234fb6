/*
 * Builds the log and description texts for the collection templates outside the header, which thus
 * needs no logging include.
 */
#include "playerdata/model/DataCollection.h"

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"

namespace tramvik {

void detail::LogDuplicatePlayerDataId(FormatArg id, const std::type_info& item) {
    CDebug::LogError(Format("Duplicate id {0} in the player's collection of {1}", id, TypeName(item)));
}

std::string detail::DescribePlayerDataCollection(const std::type_info& element) {
    return Format("[{0}]", TypeName(element));
}

} // namespace tramvik
