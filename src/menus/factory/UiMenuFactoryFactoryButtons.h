#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "ui/widgets/lists/UiPooledWidget.h"

#include <optional>

namespace tramvik {

class CPlayerDataProgressManager;
class CUiMenuFactory;
class Image;
class Label;
class ScrollRect;
struct CConfigStaticFactoryItem;

/// One factory on the bar.
class CUiMenuFactoryFactoryButton final : public CUiPooledWidget {
public:
    static constexpr Vec2 Size{113, 92};

    static CUiMenuFactoryFactoryButton& Build(GameObject& root);

    void Init(CUiMenuFactory& menu) { factoryMenu = menu; }
    void SetData(const CConfigStaticFactoryItem& factory, bool unlocked, bool setActiveDivider);
    void SetIsSelected(bool state);
    EFactoryBuildingId FactoryId() const { return factoryId; }

private:
    void SetNumberIcons();
    void button_SelectFactory();

    Ref<CUiMenuFactory> factoryMenu;
    Ref<Image> icon;
    /// Tells one small building from the next.
    Ref<Image> product;
    Ref<Label> unlockLevelText;
    Ref<GameObject> lockGraphics;
    Ref<GameObject> dividerGraphics;
    Ref<GameObject> backgroundGraphics;
    /// The second lies over the first.
    std::array<Ref<GameObject>, 2> numIcons;
    EFactoryBuildingId factoryId = EFactoryBuildingId::None;
    int unlockLevel = 0;
    bool isUnlocked = false;
    bool isSelected = false;
};

/// The bar of the player's factories, followed by the next one to unlock.
class CUiMenuFactoryFactoryButtons final : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseEnd {
public:
    static CUiMenuFactoryFactoryButtons& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);
    void Init(CUiMenuFactory& menu);
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;
    void UpdateSelectedFactory();

private:
    void OnLevelChanged(int /*newLevel*/) { Repaint(); }
    void Repaint();
    void OnCellSelected(const CUiMenuFactoryFactoryButton& cell);

    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<ScrollRect> scrollRect;
    std::optional<CSimplePool<CUiMenuFactoryFactoryButton>> buttonsPool;
};

} // namespace tramvik
