#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataFactoryDecorator;
class CPlayerDataManagerFacade;
class CUiMenuFactory;
struct CConfigStaticFactoryMaterial;
struct CFactoryDataPrototype;

/// A widget of the factory menu, which is told of the shown factory and of each change to it.
class CFactoryMenuItem : public UiComponent {
public:
    virtual void Init(CUiMenuFactory& menu, CPlayerDataManagerFacade& managers);
    /// On an initial set, `before` is the factory as it is.
    virtual void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) = 0;

protected:
    CPlayerDataFactoryDecorator& Factory() const;
    const CConfigStaticFactoryMaterial& RecipeOf(EMaterialId product) const;

    Ref<CUiMenuFactory> factoryMenu;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
