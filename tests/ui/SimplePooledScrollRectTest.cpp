/*
 * Takes a pooled list through a repaint in which the departing row's own callback removes its
 * item, brings another into view and repaints again. The inner Repaint runs while the outer one is
 * still under way, so the row must not be handed to the new item and then switched off by the
 * outer pass.
 */
#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/di/Container.h"
#include "support/SceneTest.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {
namespace {

class CClaimRow final : public UiComponent, public IUiSimplePoolObject {
public:
    // Emptied before the call, so that being recycled again from within cannot run the same
    // callback twice.
    void OnRecycle() override { std::exchange(onRecycle, {})(); }

    Action<> onRecycle;
};

class CClaimList final : public CUiSimplePooledScrollRect<CClaimRow, CUiSimplePooledScrollRectData> {};

class SimplePooledScrollRect : public SceneTest {
protected:
    static std::shared_ptr<CUiSimplePooledScrollRectData> ItemAt(float y) {
        auto item = std::make_shared<CUiSimplePooledScrollRectData>();
        item->Margin = {1000, 40};
        item->SetPosition({0, y, 0});
        return item;
    }

    Container container;
    // Has to stay above list, whose initialiser reads it.
    const kit::ScrollParts area =
        kit::ScrollArea(kit::Node(Canvas::Create("Canvas").Object()).Box("Panel").Size(100, 100), "List");
    CClaimList& list = area.view.Fill().Add<CClaimList>();
};

// As when a load is being collected while its row leaves the view.
TEST_F(SimplePooledScrollRect, ARowThatChangesTheListAsItGoesIsNotSharedByTwoItems) {
    constexpr float InSight = -50;
    constexpr float OutOfSight = -500;
    list.viewTemplate = Template<CClaimRow>("Row", [](GameObject& root) { root.Add<CClaimRow>(); });
    list.Init(container);
    list.Data = {ItemAt(InSight), ItemAt(OutOfSight)};
    list.SetActive(true);
    // An assertion that stops the test, since the next step dereferences the first active row.
    ASSERT_EQ(list.GetAllActive().size(), 1u);

    list.GetFirstActive()->onRecycle = Unowned([this] {
        list.Data.front()->Destroy();
        list.Data.erase(list.Data.begin());
        // After the erase, the front is the item that began out of sight.
        list.Data.front()->SetPosition({0, InSight, 0});
        list.Repaint();
    });
    list.Data.front()->SetPosition({0, OutOfSight, 0});
    list.Repaint();

    ASSERT_EQ(list.GetAllActive().size(), 1u);
    EXPECT_TRUE(list.GetFirstActive()->Object().IsActiveSelf());
}

} // namespace
} // namespace tramvik
