/*
 * Checks the bounds before drawing from the shared generator; equal bounds pass, so only a
 * reversed range throws.
 */
#include "engine/math/ThreadSafeRandom.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Random.h"

namespace tramvik {

int CThreadSafeRandom::Next(int min, int max) {
    if (max < min) {
        throw Exception(Format("The random range {0} to {1} ends before it begins", min, max));
    }
    return SharedRandom::Range(min, max);
}

} // namespace tramvik
