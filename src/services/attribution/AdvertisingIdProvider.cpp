/*
 * Asks the device for its advertising id on construction; until the answer arrives, the id is
 * empty and tracking reads false.
 */
#include "services/attribution/AdvertisingIdProvider.h"

#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

CAdvertisingIdProvider::CAdvertisingIdProvider() {
    Outside().device->RequestAdvertisingId(Bind(this, [this](const std::string& id, bool trackingEnabled) {
        Advertisingid = id;
        Trackingenabled = trackingEnabled;
    }));
}

} // namespace tramvik
