/*
 * Builds the shared services object on first use and keeps it.
 */
#include "services/outside/Outside.h"

namespace tramvik {

SOutsideServices& Outside() {
    static SOutsideServices services;
    return services;
}

} // namespace tramvik
