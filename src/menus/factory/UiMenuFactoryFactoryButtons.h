#pragma once

#include "menus/factory/FactoryMenuItem.h"

#include <vector>

namespace tramvik {

class Image;
class Label;
struct CConfigStaticFactoryItem;
struct CFactoryDataPrototype;

/// The bar of the player's factories, followed by the next one to unlock.
class CUiMenuFactoryFactoryButtons final : public CFactoryMenuItem {
public:
    static CUiMenuFactoryFactoryButtons& Build(GameObject& root);

    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;

private:
    struct SButton {
        const CConfigStaticFactoryItem* Row;
        Ref<Image> Face;
        Ref<Image> Icon;
        Ref<GameObject> Lock;
        Ref<Label> Level;
    };

    void button_SelectFactory(const CConfigStaticFactoryItem& row);

    /// In unlock order.
    std::vector<SButton> buttons;
};

} // namespace tramvik
