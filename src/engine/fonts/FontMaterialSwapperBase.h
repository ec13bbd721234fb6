#pragma once

#include "engine/fonts/FontAssetMappings.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"

#include <optional>

namespace tramvik {

/// Switches the label on its object to the font and the material of a language of the enumeration `T`.
template <class T> class CFontMaterialSwapperBase : public Component {
public:
    void Init(CFontAssetMappingsTyped<T>& fontMapping, Ref<CBundleManagerBase> bundleManagerBase) {
        assetMapping = fontMapping;
        bundleManager = std::move(bundleManagerBase);
        currentLanguage = fontMapping.DefaultLanguage();
    }

    void SetFont(T language) {
        RememberMaterial();
        Label& label = Object().template Get<Label>();
        TextStyle style = label.Style();
        const Font* font = assetMapping->GetMapping(language, *bundleManager).FontAsset();
        const SFontMaterial material = assetMapping->GetFontMaterialForLanguage(language, *defaultMaterial);
        // Restyling lays the text out again.
        if (font != style.font || material != SFontMaterial::Of(style)) {
            style.font = font;
            material.ApplyTo(style);
            label.SetStyle(style);
        }
    }

protected:
    void Awake() override { RememberMaterial(); }

    T currentLanguage = T();

private:
    /// Not only when it wakes: a label may be switched while its menu has never been active.
    void RememberMaterial() {
        if (!defaultMaterial) {
            defaultMaterial = SFontMaterial::Of(Object().template Get<Label>().Style());
        }
    }

    std::optional<SFontMaterial> defaultMaterial;
    Ref<CFontAssetMappingsTyped<T>> assetMapping;
    Ref<CBundleManagerBase> bundleManager;
};

} // namespace tramvik
