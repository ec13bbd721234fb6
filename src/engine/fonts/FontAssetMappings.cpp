/*
 * Maps language numbers to fonts and to their versions of the default language's materials. The
 * default entry is ready from construction, while entries made from links are loaded when the
 * GetMapping that takes a bundle manager first asks for them. Materials are matched by position:
 * the index in the default list picks the language's version, so both lists must keep the same
 * order.
 */
#include "engine/fonts/FontAssetMappings.h"

#include "engine/bundles/BundleManagerBase.h"
#include "platform/base/Lists.h"
#include "platform/text/Font.h"

namespace tramvik {

std::shared_ptr<Font> FontAssetNamed(std::string_view family) {
    // Fonts live as long as the process, so the pointer owns nothing.
    return {std::shared_ptr<void>(), &Font::Named(family)};
}

// The values fill the struct in the order its fields are declared, so reordering those fields
// means reordering this list.
SFontMaterial SFontMaterial::Of(const TextStyle& style) {
    return {style.outlineWidth, style.outlineColor, style.shadowOffset, style.shadowSoftness, style.shadowColor};
}

void SFontMaterial::ApplyTo(TextStyle& style) const {
    style.outlineWidth = OutlineWidth;
    style.outlineColor = OutlineColor;
    style.shadowOffset = ShadowOffset;
    style.shadowSoftness = ShadowSoftness;
    style.shadowColor = ShadowColor;
}

CFontForLanguage::CFontForLanguage(SBundleLink fontLink, std::vector<SBundleLink> materialLinks)
    : fontLink(std::move(fontLink)), materialLinks(std::move(materialLinks)) {}

// The font is kept by address and must outlive this entry, whereas the materials are copied.
CFontForLanguage::CFontForLanguage(const Font& font, const std::vector<SFontMaterial>& materials)
    : fontAsset(&font), isInitialized(true) {
    for (const SFontMaterial& material : materials) {
        materialInstances.push_back(std::make_shared<SFontMaterial>(material));
    }
}

void CFontForLanguage::Init(const Font& defaultFont, CBundleManagerBase& bundleManager) {
    const std::shared_ptr<Font> font = bundleManager.LoadItem<Font>(fontLink, EBundleCacheType::Persistent);
    if (!font) {
        // As the entry stays uninitialised, the next GetMapping with a bundle manager tries the
        // load again.
        fontAsset = &defaultFont;
        return;
    }
    font->AddFallback(defaultFont);
    // Only a raw pointer is kept, so the font has to stay loaded after the local shared pointer is
    // gone.
    fontAsset = font.get();
    materialInstances.clear();
    for (const SBundleLink& link : materialLinks) {
        // Each link fills one place even if its load gives null, so later materials keep their
        // indexes and GetMaterialAtIndex returns null for the gap.
        materialInstances.push_back(bundleManager.LoadItem<SFontMaterial>(link, EBundleCacheType::Persistent));
    }
    isInitialized = true;
}

const SFontMaterial* CFontForLanguage::GetMaterialAtIndex(int index) const {
    return index >= 0 && index < CountOf(materialInstances) ? materialInstances[index].get() : nullptr;
}

std::vector<SBundleLink> CFontForLanguage::GetBundleLinks() const {
    std::vector<SBundleLink> links = materialLinks;
    if (fontLink.IsAssigned()) {
        links.insert(links.begin(), fontLink);
    }
    return links;
}

CFontAssetMappingsBase::CFontAssetMappingsBase(int defaultLanguage, const Font& defaultFont,
                                               std::vector<SFontMaterial> materials)
    : defaultLanguage(defaultLanguage), defaultMaterials(std::move(materials)) {
    // GetMapping falls back to this entry for unknown languages, so it has to exist before any
    // lookup.
    Add(defaultLanguage, CFontForLanguage(defaultFont, defaultMaterials));
}

void CFontAssetMappingsBase::Add(int language, CFontForLanguage mapping) {
    mappingsDb.Add(language, std::move(mapping));
}

const CFontForLanguage& CFontAssetMappingsBase::GetMapping(int language) const {
    return mappingsDb.At(mappingsDb.Contains(language) ? language : defaultLanguage);
}

const CFontForLanguage& CFontAssetMappingsBase::GetMapping(int language, CBundleManagerBase& bundleManager) {
    // An unknown language skips this block and gets the default entry below. The default entry is
    // built initialised, so its font is at hand as the fallback.
    if (CFontForLanguage* mapping = mappingsDb.Find(language); mapping && !mapping->IsInitialized()) {
        mapping->Init(*GetMapping(defaultLanguage).FontAsset(), bundleManager);
    }
    return GetMapping(language);
}

SFontMaterial CFontAssetMappingsBase::GetFontMaterialForLanguage(int language,
                                                                 const SFontMaterial& originalMaterial) const {
    // If the original is second in the default list, index 1 picks the language's second material.
    const SFontMaterial* material =
        GetMapping(language).GetMaterialAtIndex(IndexOf(defaultMaterials, originalMaterial));
    return material ? *material : originalMaterial;
}

std::vector<SBundleLink> CFontAssetMappingsBase::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const auto& [language, mapping] : mappingsDb) {
        const std::vector<SBundleLink> own = mapping.GetBundleLinks();
        // Links are not deduplicated: one shared by two languages appears twice.
        links.insert(links.end(), own.begin(), own.end());
    }
    return links;
}

} // namespace tramvik
