#pragma once

#include "platform/text/TextStyle.h"

#include <array>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace tramvik {

class FontFace;

/// An installed font family in its weights. Other installed fonts fill in the characters that it lacks.
class Font {
public:
    /// Fonts live as long as the process. An unknown family gives the nearest installed one.
    static Font& Named(std::string_view family);
    static const Font& Default();
    /// Null when no colour emoji font is installed.
    static const FontFace* EmojiFace();

    const std::string& Family() const { return family; }

    /// Tries `other` for missing characters, before the installed fonts.
    void AddFallback(const Font& other);

    /// All characters of the basic plane that the family itself draws.
    std::vector<char32_t> Characters() const;

    /// Throws when the machine has no font at all.
    const FontFace& Face(FontWeight weight) const;
    /// The face that draws the character; the family's own, with its "missing" box, when none does.
    const FontFace& FaceFor(char32_t character, FontWeight weight) const;

private:
    struct Faces {
        const FontFace* own = nullptr;
        std::unordered_map<char32_t, const FontFace*> fallbacks;
    };

    explicit Font(std::string_view name) : family(name) {}

    std::string family;
    std::vector<const Font*> preferredFallbacks;
    mutable std::array<Faces, 3> weights;
};

} // namespace tramvik
