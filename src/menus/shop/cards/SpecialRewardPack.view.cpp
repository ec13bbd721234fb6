#include "menus/shop/cards/SpecialRewardPack.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/cards/SpecialRewardPackDay.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

template <ESpecialRewardPack Pack> bool IsPackOpen(const ISpecialOffersShop& shop) {
    return CSpecialRewardPack::IsOpen(shop, Pack);
}

const COfferCardRegistration welcomeBackPack({.card = Template<CSpecialRewardPack>("WelcomeBackPack",
                                                                                   &CSpecialRewardPack::Build,
                                                                                   ESpecialRewardPack::WelcomeBack),
                                              .isNeeded = &IsPackOpen<ESpecialRewardPack::WelcomeBack>});
const COfferCardRegistration luckyDayPack({.card = Template<CLuckyDayPack>("LuckyDayPack", &CLuckyDayPack::Build),
                                           .isNeeded = &IsPackOpen<ESpecialRewardPack::LuckyDay>});

} // namespace

CSpecialRewardPack& CSpecialRewardPack::Build(GameObject& root, ESpecialRewardPack pack) {
    auto& card = root.Add<CSpecialRewardPack>();
    BuildCard(card, pack);
    return card;
}

CLuckyDayPack& CLuckyDayPack::Build(GameObject& root) {
    auto& card = root.Add<CLuckyDayPack>();
    BuildCard(card, ESpecialRewardPack::LuckyDay);
    return card;
}

void CSpecialRewardPack::BuildCard(CSpecialRewardPack& card, ESpecialRewardPack pack) {
    constexpr float DividerWidth = 6;
    constexpr float DayStep = CSpecialRewardPackDay::Width + DividerWidth;
    const auto& config = RequireRow(CConfigStatic::Rewards().GetSpecialRewardPack(pack), pack);
    const float count = static_cast<float>(config.RewardIds.size());
    card.id = pack;
    COfferCardFace& face = COfferCardFace::Build(card.Object(), {count * DayStep - DividerWidth, shop::TileHeight});
    kit::Words(Format("ShopMenu.SpecialOffersPack.{0}", pack)).ShowIn(kit::Node(card.Object())["Title"].Get<Label>());
    face.SetColors(theme::Special, theme::Lilac);

    const auto row = kit::Node(card.Object()).Box("Days").Fill({.top = COfferCardFace::TitleHeight});
    for (size_t i = 0; i < config.RewardIds.size(); ++i) {
        const float x = DayStep * static_cast<float>(i);
        card.days.emplace_back(row.Part<CSpecialRewardPackDay>("Day").At(anchor::BottomLeft, {x, 0}));
        if (i > 0) {
            row.Box("Divider")
                .Size(DividerWidth, 360)
                .At(anchor::Left, {x - DividerWidth, 0})
                .Paint(theme::White.WithAlpha(0.5f), theme::Round);
        }
    }
}

CSpecialRewardPackDay& CSpecialRewardPackDay::Build(GameObject& root) {
    auto& day = root.Add<CSpecialRewardPackDay>();
    const auto box = kit::Node(root).Size(Width, shop::TileHeight - COfferCardFace::TitleHeight);
    day.dayIndexText = kit::Badge(box, "Number", theme::HudPill).At(anchor::Top, {0, -4})["Text"];

    const auto goods = box.Column("Goods", theme::GapSmall).Fill({.top = 56, .bottom = 120}).Align(anchor::Center);
    const auto crate = goods.Box("CratePlace").Size(190, 170);
    day.cratePlace = crate;
    day.crateReward = crate.Part<CCrateRewardVisual>("Crate", 170.f).At(anchor::Center);
    day.crateEyeButton = OnTap(kit::IconButton(crate, "Preview", kit::Role::Quiet, "🔍", 64).At(anchor::TopRight),
                               Bind(&day, &CSpecialRewardPackDay::OnEye));
    day.currencyRewards.emplace_back(goods.Part<CSpecialOfferRewardVisual>("Currency", 110.f));
    const auto others = goods.Row("Others", theme::GapSmall).Align(anchor::Center);
    for (int i = 0; i < 2; ++i) {
        day.currencyRewards.emplace_back(others.Part<CSpecialOfferRewardVisual>("Currency", 110.f));
    }

    const auto place = box.Box("Buttons").Dock(anchor::Bottom, 112, Padding::Symmetric(theme::Gap, 0));
    const auto wait = OnTap(kit::Button(place, "Wait", kit::Role::Unavailable).At(anchor::Center).Width(Width - 32),
                            Bind(&day, &CSpecialRewardPackDay::OnCountdownButton));
    day.countdown = wait["Caption"].Add<CUiCountdown>();
    day.countdownButton = wait.Add<CanvasGroup>();
    const auto claim =
        OnTap(kit::Button(place, "Claim", kit::Role::Confirm, "Generic.Collect").At(anchor::Center).Width(Width - 32),
              Bind(&day, &CSpecialRewardPackDay::OnClaimButton));
    day.claimButton = claim.Add<CanvasGroup>();
    day.claimButtonTween = claim.Add<CTweener>(tweenAssets::WidePulse(), /*playsByItself*/ false);
    day.marker.Holder = claim;

    const auto claimed = box.Column("Claimed", 0).Fill().Align(anchor::Center).Paint(theme::Scrim, theme::CardCorner);
    claimed.Icon("Check", theme::IconHuge, "✅");
    day.claimedOverlay = claimed.Add<CanvasGroup>();
    return day;
}

} // namespace tramvik
