#include "engine/localisation/DeviceLanguage.h"

#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/base/Strings.h"

namespace tramvik {

namespace {

struct SDeviceLanguage {
    /// A whole locale or a language; the first row that matches holds.
    std::string_view locale;
    /// Our codes, in order of preference.
    std::string_view candidates;
};

// clang-format off
constexpr SDeviceLanguage DeviceLanguages[] = {
    {"cs",    "cs sk"},
    {"sk",    "sk cs"},
    {"de",    "de"},
    {"en",    "en"},
    {"es",    "es"},
    {"fr",    "fr"},
    {"pt",    "pt-br pt"},
    {"uk",    "uk"},
    {"ru",    "ru"},
    {"zh_CN", "zh-hans zh-hant zh"},
    {"zh_SG", "zh-hans zh-hant zh"},
    {"zh_TW", "zh-hant zh-hans zh"},
    {"zh_HK", "zh-hant zh-hans zh"},
    {"zh_MO", "zh-hant zh-hans zh"},
    {"zh",    "zh zh-hans zh-hant"},
    {"it",    "it"},
    {"vi",    "vi"},
    {"ja",    "jp"},
    {"ro",    "ro"},
    {"hu",    "hu"},
    {"pl",    "pl"},
    {"id",    "id"},
    {"tr",    "tr"},
    {"ko",    "ko"},
    {"sv",    "se"},
    {"nl",    "nl"},
    {"hi",    "hi"},
};
// clang-format on

} // namespace

std::string ChooseLanguage(std::string_view locale, const std::vector<std::string>& supported) {
    const std::string_view language = locale.substr(0, locale.find('_'));
    for (const SDeviceLanguage& row : DeviceLanguages) {
        if (row.locale != locale && row.locale != language) {
            continue;
        }
        for (const std::string& candidate : Split(row.candidates, ' ')) {
            if (Contains(supported, candidate)) {
                return candidate;
            }
        }
        return "en";
    }
    CEngineDebug::LogError(Format("The device's language {0} is unknown; using English", language));
    return "en";
}

} // namespace tramvik
