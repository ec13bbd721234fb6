/*
 * Passes a user fact to the crash service, with the enumerator's name as its key, if there is a
 * service.
 */
#include "services/crash/CloudDiagnostics.h"

#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

void CCloudDiagnostics::SetUserMetadata(EUserCloudMetadata type, const std::string& value) {
    if (const auto& service = Outside().crashes) {
        service->SetUserMetadata(EnumName(type), value);
    }
}

} // namespace tramvik
