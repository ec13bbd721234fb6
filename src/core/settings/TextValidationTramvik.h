#pragma once

#include "engine/localisation/TextValidation.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

/// Decides what a company's name may be made of.
class CTextValidationTramvik final : public CTextValidation, public Initializable {
public:
    static constexpr int MaxCompanyNameLength = 35;

    void Initialize() override;
    /// The character to insert, or 0 to refuse it.
    char32_t ParseCompanyName(std::string_view text, int charIndex, char32_t addedChar) const;

private:
    std::vector<char32_t> GetUnicodeCharacters() override;
};

} // namespace tramvik
