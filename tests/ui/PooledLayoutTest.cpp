/*
 * Builds a scroll list for several widths of view and reads the stride it has after Init. Cards of
 * 190 with gaps of 10 start from a stride of 200, which is widened when the view would end in a
 * sliver of the next card.
 */
#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/di/Container.h"
#include "support/SceneTest.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {
namespace {

class CPlainCard final : public UiComponent, public IUiPooledLayoutObject<CUiPoolData> {
public:
    void Set(const std::shared_ptr<CUiPoolData>& /*data*/) override {}
};

class PooledLayout : public SceneTest {};

TEST_F(PooledLayout, AViewEndsInAGoodPartOfTheNextCardOrInNone) {
    constexpr float cardWidth = 190;
    struct SCase {
        float view;
        int cards;
        float stride;
    };
    using List = CUiPooledLayout<CUiPoolData>;
    // At 1012 the sixth card would show 12, so a stride of 204 starts it at 1020, out of view. At
    // 1100 it shows 100, and the stride stays. Five cards end at 990, so at 1010 there is no next
    // card to hide.
    for (const SCase& row : {SCase{1012, 9, 204}, SCase{1100, 9, 200}, SCase{1002, 9, 202}, SCase{1010, 5, 200}}) {
        const kit::Node screen(Canvas::Create("Canvas").Object());
        const kit::ScrollParts area = kit::ScrollArea(screen.Box("Panel").Size(row.view, 100), "List", AxisX);
        area.content.Grid({cardWidth, 100}, 10);
        auto& list = area.view.Fill().Add<List>();
        list.pooledObjectTemplates = {
            Template<CPlainCard>("Card", [](GameObject& root) -> CPlainCard& { return root.Add<CPlainCard>(); })};
        Container container;
        list.Init(container, List::Items(static_cast<size_t>(row.cards), std::make_shared<CUiPoolData>()));
        EXPECT_FLOAT_EQ(list.Stride().x, row.stride) << row.view << " wide, " << row.cards << " cards";
    }
}

} // namespace
} // namespace tramvik
