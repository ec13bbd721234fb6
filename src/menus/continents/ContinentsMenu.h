#pragma once

#include "config/game/Continent.h"
#include "platform/canvas/UiComponent.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiPooledLayout.h"
#include "world/regions/ContinentController.h"

namespace tramvik {

class CMenuBase;
class CMenuManagerBase;
class CRegionInContinentItem;
class Container;
class GameObject;
class Label;

/// The overview of the world: a card for each continent, with its regions and their raw materials.
class CContinentsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    struct CContinentData final : CUiPoolData {
        explicit CContinentData(EContinent id) : Id(id) {}

        EContinent Id;
    };

    using CContinentsPool = CUiPooledLayout<CContinentData>;

    static CContinentsMenu& Build(GameObject& root);

    void Construct(Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    Ref<Container> diContainer;
    Ref<CContinentsPool> pool;
};

/// The card of one continent.
class CContinentsMenuItem final : public UiComponent, public IUiPooledLayoutObject<CContinentsMenu::CContinentData> {
public:
    static CContinentsMenuItem& Build(GameObject& root);

    void Set(const std::shared_ptr<CContinentsMenu::CContinentData>& data) override;

private:
    Ref<Label> title;
    Ref<Label> progress;
    std::vector<Ref<CRegionInContinentItem>> regions;
};

} // namespace tramvik
