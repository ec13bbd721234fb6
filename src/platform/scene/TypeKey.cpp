#include "platform/scene/TypeKey.h"

namespace tramvik {

std::string_view TypeKey::Name() const {
    // The signature ends in "[T = tramvik::Name]".
    std::string_view name = signature;
    name.remove_prefix(name.find("T = ") + 4);
    name.remove_suffix(1);
    for (const std::string_view scope : {"tramvik::", "(anonymous namespace)::"}) {
        if (name.starts_with(scope)) {
            name.remove_prefix(scope.size());
        }
    }
    return name;
}

} // namespace tramvik
