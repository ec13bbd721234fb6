#pragma once

#include "art/models/ModelPainter.h"
#include "config/buildings/BuildingVisual.h"
#include "protocol/ids/CityBuildingVariant.h"

#include <functional>
#include <string_view>

namespace tramvik {

enum class ECityBuildingId : int;
enum class ECompanyIcon : int;
enum class ECompanyIconFrame : int;
enum class ECurrency : int;
enum class ECustomer : int;
enum class EDispatcher : int;
enum class EFactoryBuildingId : int;
enum class ELeague : int;
enum class EMaterialId : int;
enum class ERarity : int;
enum class ERegion : int;
enum class ERewardId : int;
enum class ETransportType : int;
enum class EVehicleId : int;
enum class EWorldBuildingId : int;

/// The picture of everything that has an id. Each is painted on first use and kept. Main thread only.
/// An id that has none (`None`, a set of several flags) throws.
class Pictures {
public:
    static SpritePtr Of(EMaterialId id);
    static SpritePtr Of(ECurrency id);
    static SpritePtr Of(ERarity id);
    static SpritePtr Of(ETransportType id);
    static SpritePtr Of(ERegion id);
    static SpritePtr Of(ELeague id);
    static SpritePtr Of(ECustomer id);
    static SpritePtr Of(EDispatcher id);
    /// For where people are shown as large as life.
    static SpritePtr LargeOf(ECustomer id);
    static SpritePtr LargeOf(EDispatcher id);
    static SpritePtr Of(ECompanyIcon id);
    /// A ring with a clear middle, to lay over a logo that is two thirds its size.
    static SpritePtr Of(ECompanyIconFrame id);
    /// Half as wide again as it is high.
    static SpritePtr Of(EVehicleId id);
    /// For where one vehicle fills a good part of the screen.
    static SpritePtr LargeOf(EVehicleId id);
    static SpritePtr Of(ECityBuildingId id, EBuildingVisual visual = EBuildingVisual::Visual4,
                        ECityBuildingVariant variant = ECityBuildingVariant::A);
    static SpritePtr Of(EFactoryBuildingId id);
    static SpritePtr Of(EWorldBuildingId id);
    static SpritePtr OfCrate(ERewardId id);
    /// A pack of a currency, as the shop sells it.
    static SpritePtr OfPack(ERewardId id);

    /// Paints any model into the shared atlas. The caller keeps the sprite: every call takes new room. `build` runs on
    /// a worker thread, and again if the picture is lost, so that the model need not be kept.
    static SpritePtr OfModel(std::function<MeshPtr()> build, Int2 size, ModelView view = {});
};

/// People's names, which are the same in every language. Vehicles have theirs in `VehicleLook`.
std::string_view PersonName(ECustomer id);
std::string_view PersonName(EDispatcher id);

} // namespace tramvik
