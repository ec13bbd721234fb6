#include "platform/text/Font.h"

#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "platform/text/FontFace.h"

#include <fontconfig/fontconfig.h>

#include <map>
#include <memory>

namespace tramvik {

namespace {

constexpr const char* DefaultFontFamily = "M PLUS 2";
constexpr const char* FallbackFontFamily = "Noto Sans";
constexpr const char* EmojiFontFamily = "Noto Color Emoji";

/// The system's fonts, in a list of our own until the process ends. What draws the window's title bar still holds
/// fontconfig's then, and closing that one would abort.
struct InstalledFonts {
    ~InstalledFonts() {
        for (FcFontSet* candidates : fallbacksByWeight) {
            if (candidates) {
                FcFontSetDestroy(candidates);
            }
        }
        FcConfigDestroy(config);
    }

    static InstalledFonts& Open() {
        static InstalledFonts fonts;
        return fonts;
    }

    FcConfig* config = FcInitLoadConfigAndFonts();
    std::array<FcFontSet*, 3> fallbacksByWeight{};
};

using FontQuery = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

FontQuery MakeFontQuery(const char* family, FontWeight weight) {
    constexpr int Weights[] = {FC_WEIGHT_MEDIUM, FC_WEIGHT_BOLD, FC_WEIGHT_EXTRABOLD};
    FontQuery query(FcPatternCreate(), FcPatternDestroy);
    FcPatternAddString(query.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(family));
    FcPatternAddInteger(query.get(), FC_WEIGHT, Weights[static_cast<int>(weight)]);
    FcConfigSubstitute(InstalledFonts::Open().config, query.get(), FcMatchPattern);
    FcDefaultSubstitute(query.get());
    return query;
}

const FontFace* OpenInstalledFont(const FcPattern* font) {
    FcChar8* path = nullptr;
    int index = 0;
    if (!font || FcPatternGetString(font, FC_FILE, 0, &path) != FcResultMatch) {
        return nullptr;
    }
    FcPatternGetInteger(font, FC_INDEX, 0, &index);
    return FontFace::Open(reinterpret_cast<const char*>(path), index);
}

const FontFace* MatchInstalledFont(const char* family, FontWeight weight) {
    FcResult result{};
    const FontQuery match(FcFontMatch(InstalledFonts::Open().config, MakeFontQuery(family, weight).get(), &result),
                          FcPatternDestroy);
    return OpenInstalledFont(match.get());
}

const FontFace* FindFallbackFace(char32_t character, FontWeight weight) {
    InstalledFonts& fonts = InstalledFonts::Open();
    FcFontSet*& candidates = fonts.fallbacksByWeight[static_cast<int>(weight)];
    if (!candidates) {
        FcResult result{};
        candidates =
            FcFontSort(fonts.config, MakeFontQuery(FallbackFontFamily, weight).get(), FcTrue, nullptr, &result);
    }
    for (int i = 0; candidates && i < candidates->nfont; ++i) {
        FcCharSet* covered = nullptr;
        if (FcPatternGetCharSet(candidates->fonts[i], FC_CHARSET, 0, &covered) != FcResultMatch ||
            !FcCharSetHasChar(covered, character)) {
            continue;
        }
        if (const FontFace* face = OpenInstalledFont(candidates->fonts[i])) {
            return face;
        }
    }
    return nullptr;
}

} // namespace

Font& Font::Named(std::string_view family) {
    static std::map<std::string, Font, std::less<>> fonts;
    const auto found = fonts.find(family);
    return found != fonts.end() ? found->second : fonts.emplace(family, Font(family)).first->second;
}

const Font& Font::Default() {
    static const Font& font = Named(DefaultFontFamily);
    return font;
}

const FontFace* Font::EmojiFace() {
    static const FontFace* const face = MatchInstalledFont(EmojiFontFamily, FontWeight::Medium);
    return face && face->IsColor() ? face : nullptr;
}

void Font::AddFallback(const Font& other) {
    if (!Contains(preferredFallbacks, &other)) {
        preferredFallbacks.push_back(&other);
    }
}

std::vector<char32_t> Font::Characters() const {
    constexpr char32_t EndOfBasicPlane = 0x10000;
    const FontFace& face = Face(FontWeight::Medium);
    std::vector<char32_t> characters;
    for (char32_t character = ' '; character < EndOfBasicPlane; ++character) {
        if (face.Has(character)) {
            characters.push_back(character);
        }
    }
    return characters;
}

const FontFace& Font::Face(FontWeight weight) const {
    const FontFace*& own = weights[static_cast<int>(weight)].own;
    if (!own) {
        own = MatchInstalledFont(family.c_str(), weight);
    }
    if (!own) {
        throw Exception("No font is installed that can stand for " + family);
    }
    return *own;
}

const FontFace& Font::FaceFor(char32_t character, FontWeight weight) const {
    const FontFace& own = Face(weight);
    if (own.Has(character)) {
        return own;
    }
    for (const Font* preferred : preferredFallbacks) {
        if (const FontFace& face = preferred->Face(weight); face.Has(character)) {
            return face;
        }
    }
    const auto [entry, isNew] = weights[static_cast<int>(weight)].fallbacks.try_emplace(character);
    if (isNew) {
        entry->second = FindFallbackFace(character, weight);
    }
    return entry->second ? *entry->second : own;
}

} // namespace tramvik
