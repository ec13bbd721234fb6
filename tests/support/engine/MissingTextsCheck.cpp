#include "engine/localisation/Translation.h"
#include "support/platform/Driver.h"

namespace tramvik {
namespace {

const DriverCheck missingTextsCheck([](std::vector<std::string>& faults) {
    if (!CTranslation::IsNull()) {
        for (const std::string& key : CTranslation::Instance().MissingKeys()) {
            faults.push_back("There is no text for the key " + key);
        }
    }
});

} // namespace
} // namespace tramvik
