#include "world/map/SiteGround.h"

#include "art/sites/SiteParts.h"
#include "world/map/RegionLooks.h"
#include "world/map/SiteApproaches.h"
#include "world/map/WorldLayout.h"

#include <map>

namespace tramvik {

float TurnToPlayer(const SWorldSite& site) {
    // The camera looks to the north-east, and sees most of a front that is turned half towards it.
    constexpr float Least = -20;
    const bool isJoined = site.ground != EGround::Level || SiteWayOf(site).shape != SiteWay::Shape::None;
    return isJoined ? 0 : -90 * std::floor((site.Yaw() - Least) / 90);
}

const MeshPtr& OnGroundOf(ERegion region, const MeshPtr& model) {
    static std::map<std::pair<ERegion, MeshPtr>, MeshPtr> kept;
    MeshPtr& painted = kept[{region, model}];
    if (!painted) {
        const Color ground = SRegionLook::Of(region).ground;
        const Color scrub = Color::Lerp(ground, palette::Soil, 0.4f);
        std::vector<Vertex> vertices(model->Vertices().begin(), model->Vertices().end());
        for (Vertex& vertex : vertices) {
            const Color32 color = vertex.color;
            vertex.color = color == Color32(palette::Grass)     ? Color32(Color::Lerp(ground, palette::Grass, 0.25f))
                           : color == Color32(buildings::Scrub) ? Color32(scrub)
                                                                : color;
        }
        painted = Mesh::Create(vertices, model->Indices());
    }
    return painted;
}

} // namespace tramvik
