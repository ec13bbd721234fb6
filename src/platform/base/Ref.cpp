/*
 * Builds the exception for using an empty `Ref`.
 */
#include "platform/base/Ref.h"

#include "platform/base/Exception.h"

namespace tramvik {

void detail::ThrowEmptyRef(const std::type_info& pointerType, bool wasDestroyed) {
    std::string name = TypeName(pointerType);
    // The name is that of `T*`, so the star at its end goes.
    name.pop_back();
    throw Exception("Ref<" + name + (wasDestroyed ? "> used after its target was destroyed" : "> used while empty"));
}

} // namespace tramvik
