#include "traffic/network/NetworkBuilder.h"

#include "traffic/depots/TrafficDepot.h"

namespace tramvik {

namespace {

constexpr float DepotCargoScale = 0.75f;
constexpr float DepotPitch = 6;

/// The members whose names begin so.
template <class E> std::vector<E> PositionsNamed(const std::string& prefix) {
    std::vector<E> positions = EnumValues<E>();
    std::erase_if(positions, [&](E position) { return !EnumName(position).starts_with(prefix); });
    return positions;
}

} // namespace

CNetworkBuilder::CNetworkBuilder(CTrafficWorld& traffic, const STrafficPlan& layout, float trafficScale)
    : plan(layout), scale(trafficScale), world(traffic), curves(traffic.Object().CreateChild("Curves")) {}

ETransportType CNetworkBuilder::TransportOf(ETrafficVehicleType type) {
    switch (type) {
    case ETrafficVehicleType::Truck:
        return ETransportType::Road;
    case ETrafficVehicleType::Train:
        return ETransportType::Rail;
    case ETrafficVehicleType::Ship:
        return ETransportType::Sea;
    default:
        return ETransportType::Air;
    }
}

CCurveSegmentBase& CNetworkBuilder::AddCurve(const std::array<CCurveNode, 4>& nodes) {
    return *world.Curves.emplace_back(&curves.CreateChild("Curve").Add<CCurveSegmentBezier>(nodes));
}

CCurveSegmentBase& CNetworkBuilder::AddLine(Vec3 from, Vec3 to) {
    const Vec3 third = (to - from) / 3.f;
    return AddBend(from, third, to, third);
}

CCurveSegmentBase& CNetworkBuilder::AddBend(Vec3 from, Vec3 leaving, Vec3 to, Vec3 arriving) {
    return AddCurve({{{from}, {from + leaving}, {to - arriving}, {to}}});
}

void CNetworkBuilder::AddGarage(ETrafficVehicleType type, int index, CCurveSegmentBase& wayIn,
                                CCurveSegmentBase& wayOut) {
    AddStation<CTrafficStationGarage>(type, {{&wayIn, CTrafficStationGarage::StopShare}, {&wayOut, 0}},
                                      static_cast<ETrafficGaragePosition>(index + 1));
}

void CNetworkBuilder::AddWorkStations(ETrafficVehicleType type, StopFinder stopAt) {
    for (const STrafficPlace& place : plan.places) {
        if (!HasAnyFlag(place.accepts, TransportOf(type))) {
            continue;
        }
        if (place.contract != EContractPosition::None) {
            AddStation<CTrafficStationContract>(type, stopAt(place), place.contract);
            AddDepot(type, place);
        } else if (place.material != EMaterialId::None) {
            AddStation<CTrafficStationMaterial>(type, stopAt(place), place.material);
        }
    }
}

void CNetworkBuilder::AddDepot(ETrafficVehicleType type, const STrafficPlace& place) {
    if (TransportOf(type) == ETransportType::Air) {
        return;
    }
    const auto row = static_cast<float>(ToUnderlying(type) - ToUnderlying(ETrafficVehicleType::Truck));
    GameObject& object = world.Object().CreateChild("Depot");
    object.GetTransform().SetLocalPosition(Raised(place.depot + Vec2(0, row * DepotPitch), plan.groundHeight + 0.1f));
    object.GetTransform().SetLocalScale(DepotCargoScale);

    auto& depot = object.Add<CTrafficDepot>(place.contract, type);
    for (const float side : {-0.55f, 0.55f}) {
        GameObject& anchor = object.CreateChild("Pile");
        anchor.GetTransform().SetLocalPosition({side * CTrafficMaterial::Size.x, 0, 0});
        depot.materialTransforms.emplace_back(anchor);
    }
    world.Depots.push_back(&depot);
}

void CNetworkBuilder::AddShowStations(ETrafficVehicleType type, StopFinder stopAt) {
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
        const auto spread = [&]<class Station, class E>(const std::vector<E>& positions) {
            for (size_t index = 0; index < positions.size(); ++index) {
                const STrafficPlace& place = *places[(2 * index + 1) * places.size() / (2 * positions.size())];
                AddStation<Station>(type, stopAt(place), positions[index]).ActiveRegion = region;
            }
        };
        const std::string prefix = EnumName(region) + "_";
        spread.operator()<CTrafficStationPremium>(PositionsNamed<ETrafficPremiumPosition>(prefix + kind));
        if (type == ETrafficVehicleType::Truck) {
            spread.operator()<CTrafficStationEnviro>(PositionsNamed<ETrafficEnviroPosition>(prefix));
        }
    }
}

} // namespace tramvik
