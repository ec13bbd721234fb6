#pragma once

#include "engine/bundles/BundleLink.h"
#include "engine/config/Config.h"
#include "platform/base/OrderedMap.h"
#include "platform/text/TextStyle.h"

#include <memory>

namespace tramvik {

class CBundleManagerBase;

/// An installed font as an asset for a bundle.
std::shared_ptr<Font> FontAssetNamed(std::string_view family);

/// The outline and the shadow that letters are drawn with.
struct SFontMaterial {
    static SFontMaterial Of(const TextStyle& style);
    void ApplyTo(TextStyle& style) const;
    bool operator==(const SFontMaterial&) const = default;

    float OutlineWidth = 0;
    Color OutlineColor = Color::Clear;
    Vec2 ShadowOffset{0, 0};
    float ShadowSoftness = 0;
    Color ShadowColor = Color::Clear;
};

/// The font of one language and its version of each of the default language's materials, loaded on first use.
class CFontForLanguage {
public:
    /// `materialLinks` follows the order of the default language's materials.
    CFontForLanguage(SBundleLink fontLink, std::vector<SBundleLink> materialLinks);
    /// One that needs no loading.
    CFontForLanguage(const Font& font, const std::vector<SFontMaterial>& materials);

    /// Loads it, with `defaultFont` for the letters that its own font lacks. If that font cannot be loaded,
    /// `defaultFont` stands in and the entry stays uninitialised.
    void Init(const Font& defaultFont, CBundleManagerBase& bundleManager);
    bool IsInitialized() const { return isInitialized; }

    /// 0 for a font that is in no bundle.
    int FontBundleId() const { return fontLink.BundleId; }
    /// Null before `Init`.
    const Font* FontAsset() const { return fontAsset; }
    /// Null for one that the language lacks.
    const SFontMaterial* GetMaterialAtIndex(int index) const;
    /// The font's, then the materials'.
    std::vector<SBundleLink> GetBundleLinks() const;

private:
    SBundleLink fontLink;
    std::vector<SBundleLink> materialLinks;
    const Font* fontAsset = nullptr;
    std::vector<std::shared_ptr<SFontMaterial>> materialInstances;
    bool isInitialized = false;
};

/// Which font each language is written in, with languages as numbers.
class CFontAssetMappingsBase : public CConfigAsset, public IIHaveBundleLinks {
public:
    CFontAssetMappingsBase(int defaultLanguage, const Font& defaultFont, std::vector<SFontMaterial> defaultMaterials);

    int DefaultLanguage() const { return defaultLanguage; }
    /// A language that is there already throws.
    void Add(int language, CFontForLanguage mapping);

    /// The default language's entry for a language that has none. The second form loads it if need be.
    const CFontForLanguage& GetMapping(int language) const;
    const CFontForLanguage& GetMapping(int language, CBundleManagerBase& bundleManager);
    /// `originalMaterial` itself when it is not one of the default language's, or the language lacks its version.
    SFontMaterial GetFontMaterialForLanguage(int language, const SFontMaterial& originalMaterial) const;

    std::vector<SBundleLink> GetBundleLinks() const override;

private:
    int defaultLanguage;
    std::vector<SFontMaterial> defaultMaterials;
    OrderedMap<int, CFontForLanguage> mappingsDb;
};

/// The same for the language enumeration `T`.
template <class T> class CFontAssetMappingsTyped : public CFontAssetMappingsBase {
    using Base = CFontAssetMappingsBase;

public:
    CFontAssetMappingsTyped(T language, const Font& font, std::vector<SFontMaterial> materials)
        : Base(static_cast<int>(language), font, std::move(materials)) {}

    T DefaultLanguage() const { return static_cast<T>(Base::DefaultLanguage()); }
    void Add(T language, CFontForLanguage mapping) { Base::Add(static_cast<int>(language), std::move(mapping)); }

    const CFontForLanguage& GetMapping(T language) const { return Base::GetMapping(static_cast<int>(language)); }
    const CFontForLanguage& GetMapping(T language, CBundleManagerBase& bundleManager) {
        return Base::GetMapping(static_cast<int>(language), bundleManager);
    }
    SFontMaterial GetFontMaterialForLanguage(T language, const SFontMaterial& originalMaterial) const {
        return Base::GetFontMaterialForLanguage(static_cast<int>(language), originalMaterial);
    }
};

} // namespace tramvik
