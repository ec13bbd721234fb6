#pragma once

#include "protocol/ids/MaterialId.h"

#include <string>

namespace tramvik {

class CPlayerDataFactoryDecorator;
struct CConfigStaticFactoryMaterial;
struct CFactoryDataPrototype;

/// A widget of the factory menu that is told of the shown factory, and of each change to it.
class IFactoryMenuItem {
public:
    virtual ~IFactoryMenuItem() = default;

    /// On an initial set the widget rebuilds itself, and `repaintVisuals` says that the factory is another than
    /// before. Otherwise it applies the difference from `before`.
    virtual void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before,
                                  bool isInitialSet, bool repaintVisuals) = 0;
};

/// The production that a factory's scene animates.
struct CMenuFactoryMaterialInProduction {
    std::string MaterialGuid;
    EMaterialId MaterialId = EMaterialId::None;
};

/// For a product that the factory makes.
const CConfigStaticFactoryMaterial& RecipeOf(const CPlayerDataFactoryDecorator& factory, EMaterialId product);

} // namespace tramvik
