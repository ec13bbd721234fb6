#include "menus/factory/UiMenuFactoryCompletedMaterial.h"

#include "art/kit/Kit.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/text/Label.h"

namespace tramvik {

namespace {

constexpr Padding BayMargins = Padding::Symmetric(5, 4);

} // namespace

CUiMenuFactoryCompletedMaterial& CUiMenuFactoryCompletedMaterial::Build(GameObject& root) {
    auto& card = root.Add<CUiMenuFactoryCompletedMaterial>();
    const auto graphics = kit::Node(root).Size(Size).At(anchor::Center).Box("Graphics").Fill();
    card.graphicsWrapper = graphics;
    const auto face = graphics.Box("Face").Fill(BayMargins);
    face.Paint({.corners = theme::ButtonCorner,
                .top = theme::Card,
                .bottom = theme::Mint,
                .lipHeight = 32,
                .lipColor = theme::Confirm});
    card.button = face.Tappable();
    card.button->OnClick.AddListener(Bind(&card, &CUiMenuFactoryCompletedMaterial::button_Claim));
    card.button->Object().Add<RapidTaps>("Collect");
    const auto icon = face.Icon("Icon", 68).At(anchor::Center, {0, 17});
    icon.Add<CTweener>(tweenAssets::Pulse());
    card.icon = icon;
    card.amount = face.Label("Amount", theme::OnColor(theme::Strong)).At(anchor::Bottom, {0, -3});
    return card;
}

CUiMenuFactoryFinalMaterialSlotsController& CUiMenuFactoryFinalMaterialSlotsController::Build(GameObject& root) {
    constexpr Vec2 Size = CUiMenuFactoryCompletedMaterial::Size;
    auto& bays = root.Add<CUiMenuFactoryFinalMaterialSlotsController>();
    for (int i = 0; i <= CConfigStaticFactories::FactoryMaxQueueSlotCount; ++i) {
        const auto bay = kit::Node(root).Box("Bay").Size(Size).At(anchor::Center, {-Size.x * static_cast<float>(i), 0});
        bay.Box("Marking")
            .Fill(BayMargins)
            .Paint({.corners = theme::ButtonCorner,
                    .top = theme::Shadow,
                    .bottom = theme::Shadow,
                    .borderWidth = 3,
                    .borderColor = theme::Sand.WithAlpha(0.8f)});
        bays.finalMaterialSlots.push_back(bay);
    }
    return bays;
}

} // namespace tramvik
