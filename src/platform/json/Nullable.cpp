/*
 * Throws on behalf of the `Nullable` template, which keeps the exception's header out of
 * Nullable.h.
 */
#include "platform/json/Nullable.h"

#include "platform/base/Exception.h"

namespace tramvik {

void detail::ThrowNullRecord() {
    throw Exception("A null record was used.");
}

} // namespace tramvik
