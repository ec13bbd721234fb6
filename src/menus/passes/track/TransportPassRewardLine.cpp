#include "menus/passes/track/TransportPassRewardLine.h"

#include "art/kit/Kit.h"
#include "menus/passes/track/TrackMeasures.h"
#include "platform/base/Format.h"

namespace tramvik {

namespace {

Shape SignShape(bool reached) {
    return {.corners = theme::Round,
            .top = reached ? theme::Lighter(theme::Confirm, 0.2f) : theme::White,
            .bottom = reached ? theme::Confirm : theme::Mist,
            .borderWidth = 5,
            .borderColor = reached ? theme::White : theme::SoftInk,
            .shadowColor = theme::Shadow,
            .shadowOffset = {0, -3},
            .shadowBlur = 6};
}

} // namespace

CTransportPassRewardTier& CTransportPassRewardTier::Build(GameObject& root) {
    auto& tier = root.Add<CTransportPassRewardTier>();
    const auto sign = kit::Node(root).Size(track::SignSize, track::SignSize).Paint(SignShape(false));
    tier.tierSign = sign;
    tier.tierNumber = sign.Label("Number", theme::Heading);
    return tier;
}

void CTransportPassRewardTier::Set(int number, bool reached) {
    tierSign->SetShape(SignShape(reached));
    tierNumber->SetText(Format("{0}", number + 1));
    tierNumber->SetColor(reached ? theme::White : theme::Ink);
}

CTransportPassRewardLine& CTransportPassRewardLine::Build(GameObject& root, EPassTileKind freeKind,
                                                          EPassTileKind premiumKind) {
    auto& line = root.Add<CTransportPassRewardLine>();
    const kit::Node box = kit::Node(root).Size(track::TierWidth, track::Height);
    line.premiumReward = box.Part<CEventPassReward>("Premium", EPassTileRow::Premium, premiumKind)
                             .Size(track::TileSize)
                             .At(anchor::Top, {0, -track::TileMargin});
    line.freeReward = box.Part<CEventPassReward>("Free", EPassTileRow::Free, freeKind)
                          .Size(track::TileSize)
                          .At(anchor::Bottom, {0, track::TileMargin});
    line.tierNumber = box.Part<CTransportPassRewardTier>("Tier").At(anchor::Center);
    return line;
}

void CTransportPassRewardLine::Init() {
    freeReward->Init();
    premiumReward->Init();
}

void CTransportPassRewardLine::OnRecycle() {
    freeReward->OnRecycle();
    premiumReward->OnRecycle();
}

void CTransportPassRewardLine::Set(const std::shared_ptr<CTransportPassLineData>& data) {
    Object().SetName(Format("Tier{0}", data->Free.TierNumber + 1));
    freeReward->Set(data->Free);
    const bool hasPremium = data->Premium.Reward != ERewardId::None;
    premiumReward->Object().SetActive(hasPremium);
    if (hasPremium) {
        premiumReward->Set(data->Premium);
    }
    tierNumber->Set(data->Free.TierNumber, data->Free.Reached);
}

bool CTransportPassRewardLine::ShowHintArrows() {
    const bool showsFree = freeReward->ShowHintArrow();
    return premiumReward->ShowHintArrow() || showsFree;
}

} // namespace tramvik
