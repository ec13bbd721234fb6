#pragma once

#include "menus/dispatchers/DispatchersMenuItem.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CDispatchersMenuMoreOffer;
class CMenuBase;
class CMenuManagerBase;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataMaterialsManager;
class CTutorialStateBasedItemBase;
class Container;
class GameObject;
class IUiSimplePoolObject;
class RectTransform;
struct CDispatcherItemPrototype;

/// Lists every dispatcher who is at work or whose load waits. It grows with its rows, and closes when they are done.
class CDispatchersMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    /// One row, with or without a view.
    class CDispatcherItemData final : public CUiSimplePooledScrollRectData, public Trackable {
    public:
        void Set(IUiSimplePoolObject* view) override;
        /// Null while it is out of sight.
        CDispatchersMenuItem* View() const;
        void UpdateData(std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher, Vec3 position, bool animate);
        bool IsForCollect(const CPlayerDataMaterialsManager& materials) const;

        std::shared_ptr<CPlayerDataDispatcherDecorator> Dispatcher;
    };

    using CDispatchersMenuPool = CUiSimplePooledScrollRect<CDispatchersMenuItem, CDispatcherItemData>;

    static CDispatchersMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    // For the tutorials and the go-to navigation.
    CDispatchersMenuItem* GetFirstDispatcherRow() const { return pool->GetFirstActive(); }
    std::vector<CDispatchersMenuItem*> GetAllActiveDispatcherRows() const { return pool->GetAllActive(); }
    bool IsRectWithinVisibleContent(const RectTransform& rect) const;
    void ScrollToSpeedupable(Action<> onComplete);
    void ScrollToFirstMaterial(EMaterialId materialId, Action<> onComplete);

private:
    static constexpr int MaxVisibleDispatchers = 4;

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher, const CDispatcherItemPrototype&);
    void Set();
    void SetData();
    int CollectableCount() const;
    void SetSize(bool animate);
    /// The panel's height, and the list's margins at the top and at the bottom.
    void ApplySize(Vec3 measures);
    void TryAutoClose();
    void OnGetMore();
    void OnCollectAll();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CDispatchersMenuPool> pool;
    Ref<RectTransform> panel;
    Ref<GameObject> noActiveItems;
    Ref<GameObject> collectAllButton;
    Ref<CDispatchersMenuMoreOffer> moreOffer;
    std::vector<Ref<CTutorialStateBasedItemBase>> tutorialElements;
    Action<> actionOnOpened;
    Tween sizeTween;
    Vec3 shownMeasures{0};
    int itemsToCollect = 0;
    bool repaintOnSpeedup = false;
};

} // namespace tramvik
