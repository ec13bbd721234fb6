/*
 * Turns a missed `Lookup` into an exception, so callers of `Require` get a pointer that is not
 * null.
 */
#include "platform/scene/Injection.h"

#include "platform/base/Exception.h"

#include <fmt/core.h>

namespace tramvik {

void* Resolver::Require(const TypeKey& wanted, const TypeKey& client) {
    void* bound = Lookup(wanted);
    if (!bound) {
        throw Exception(fmt::format("{} needs {}, which no container binds", client.Name(), wanted.Name()));
    }
    return bound;
}

} // namespace tramvik
