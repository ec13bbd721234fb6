#include "platform/canvas/UiComponent.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

void UiComponent::RequireFree(bool isTaken) const {
    if (isTaken) {
        throw Exception(Format("{0} cannot take a {1}: it already has a component of that kind", Object().Path(),
                               TypeName(typeid(*this))));
    }
}

} // namespace tramvik
