#include "traffic/network/NetworkBuilder.h"

namespace tramvik {

CNetworkBuilder::CNetworkBuilder(CTrafficWorld& traffic, const STrafficPlan& layout, float trafficScale)
    : plan(layout), scale(trafficScale), world(traffic), curves(traffic.Object().CreateChild("Curves")) {}

CCurveSegmentBase& CNetworkBuilder::AddCurve(const std::array<CCurveNode, 4>& nodes) {
    return *world.Curves.emplace_back(&curves.CreateChild("Curve").Add<CCurveSegmentBezier>(nodes));
}

CCurveSegmentBase& CNetworkBuilder::AddLine(Vec3 from, Vec3 to, Vec2 sizes) {
    const Vec3 third = (to - from) / 3.f;
    return AddCurve({{{from, sizes.x}, {from + third}, {to - third}, {to, sizes.y}}});
}

CCurveSegmentBase& CNetworkBuilder::AddBend(Vec3 from, Vec3 leaving, Vec3 to, Vec3 arriving) {
    return AddCurve({{{from}, {from + leaving}, {to - arriving}, {to}}});
}

CTrafficStationGarage& CNetworkBuilder::AddGarage(ETrafficVehicleType type, int index, CCurveSegmentBase& wayIn,
                                                  CCurveSegmentBase& wayOut) {
    return AddStation<CTrafficStationGarage>(type, {{&wayIn, CTrafficStationGarage::StopShare}, {&wayOut, 0}},
                                             static_cast<ETrafficGaragePosition>(index + 1));
}

void CNetworkBuilder::AddWorkStations(ETrafficVehicleType type, StopFinder stopAt) {
    for (const STrafficPlace& place : plan.places) {
        if (!HasAnyFlag(place.accepts, TransportOf(type))) {
            continue;
        }
        if (place.contract == EContractPosition::Region3_VipChalletPosition && type == ETrafficVehicleType::Train) {
            auto& chalet = AddStation<CTrafficStationContractChalet>(type, stopAt(place), place.contract);
            chalet.secondaryDepartureSegment = chalet.CurveSegment();
        } else if (place.contract != EContractPosition::None) {
            AddStation<CTrafficStationContract>(type, stopAt(place), place.contract);
        } else if (place.material != EMaterialId::None) {
            AddStation<CTrafficStationMaterial>(type, stopAt(place), place.material);
        }
    }
}

void CNetworkBuilder::AddPremiumStations(ETrafficVehicleType type, StopFinder stopAt) {
    const std::string kind = EnumName(type == ETrafficVehicleType::Helicopter ? ETrafficVehicleType::Plane : type);
    for (const ERegion region : EnumValues<ERegion>()) {
        std::vector<const STrafficPlace*> places;
        for (const STrafficPlace& place : plan.places) {
            if (place.region == region && HasAnyFlag(place.accepts, TransportOf(type))) {
                places.push_back(&place);
            }
        }
        if (places.empty()) {
            continue;
        }
        std::ranges::stable_sort(places, {}, [](const STrafficPlace* place) { return place->center.x; });

        const std::string prefix = EnumName(region) + "_" + kind;
        std::vector<ETrafficPremiumPosition> positions = EnumValues<ETrafficPremiumPosition>();
        std::erase_if(positions, [&](auto position) { return !EnumName(position).starts_with(prefix); });
        for (size_t index = 0; index < positions.size(); ++index) {
            const STrafficPlace& place = *places[(2 * index + 1) * places.size() / (2 * positions.size())];
            AddStation<CTrafficStationPremium>(type, stopAt(place), positions[index]).ActiveRegion = region;
        }
    }
}

} // namespace tramvik
