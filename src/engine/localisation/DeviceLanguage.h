#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// The code among `supported` that suits a locale such as "pt_BR" best, or else "en".
std::string ChooseLanguage(std::string_view locale, const std::vector<std::string>& supported);

} // namespace tramvik
