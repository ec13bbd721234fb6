#include "menus/popupoffers/SpecialPacks.h"

#include "art/kit/Confetti.h"
#include "menus/popupoffers/OfferPopUpPrice.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/particles/CanvasParticles.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration starterPack(EGlobalMenuId::StarterPack,
                                    Template<CStarterPack>("StarterPackMenu", &CStarterPack::Build));
const CMenuRegistration dispatchersPack(EGlobalMenuId::SpecialDispatchersPack,
                                        Template<CSpecialDispatchersPack>("DispatchersPackMenu",
                                                                          &CSpecialDispatchersPack::Build));

} // namespace

kit::Node CSpecialPackBase::BuildPack() {
    constexpr Vec2 PanelSize{1320, 680};
    const auto panel = BuildPanel(PanelSize);
    crateSeconds = 2;
    face = COfferCardFace::Build(panel, PanelSize);
    const auto stage = panel["Stage"];
    rewards = stage
                  .Part<CShopMenuDynamicPackSingleReward>("Goods", CShopMenuDynamicPackSingleReward::EFlow::Line,
                                                          EPreviewSource::PopUpOffer)
                  .Fill();
    sticker = panel.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopLeft, {-24, 24});
    const auto foot = panel["Foot"];
    countdown = kit::Badge(foot, "EndsIn", theme::HudPill)["Text"].Add<CUiCountdown>();
    price = foot.Part<COfferPopUpPrice>("Price", 560.f, Bind(this, &CSpecialPackBase::OnBuy)).Grow();
    AddCloseButton(panel);
    return panel;
}

CStarterPack& CStarterPack::Build(GameObject& root) {
    auto& pack = root.Add<CStarterPack>();
    pack.particles = kit::Confetti(pack.BuildPack());
    return pack;
}

CSpecialDispatchersPack& CSpecialDispatchersPack::Build(GameObject& root) {
    auto& pack = root.Add<CSpecialDispatchersPack>();
    pack.BuildPack();
    return pack;
}

} // namespace tramvik
