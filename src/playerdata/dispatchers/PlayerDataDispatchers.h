#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/contracts/DispatcherItemDto.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/DispatcherStatus.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// A dispatcher before a change.
struct CDispatcherItemPrototype {
    EDispatcher Id{};
    EDispatcherStatus Status{};
    EVehicleId Vehicle{};
    std::optional<std::string> ContractId;
};

/// One dispatcher and their trip.
class CDispatcherItem final : public IPlayerData {
public:
    static constexpr std::int64_t NeverExpires = -1;

    explicit CDispatcherItem(const CDispatcherItemDto& dto);

    bool IsExpired() const;
    /// An expired dispatcher still finishes their trip.
    bool IsExpiredAndTimeRanOut() const;
    /// The local values.
    CDispatcherItemDto DispatcherItemToDto() const;
    CDispatcherItemPrototype GetPrototype() const;
    std::string ToString() const override;

    void UpdateData(const CDispatcherItemDto& dto, EPlayerDataType dataType);
    /// Ends the trip; the expiration time stays.
    void Clear(EPlayerDataType dataType);

    EDispatcher Id;
    CDataEnum<EDispatcherStatus> Status;
    CDataEnum<EMaterialId> Material;
    CDataEnum<EVehicleId> Vehicle;
    CDataInt TransportedMaterialAmount;
    CDataNullableString ContractId;
    CDataLong StartTime;
    CDataLong CompletionTime;
    CDataLong ExpirationTime;

    TRAMVIK_PLAYER_DATA(Status, Material, Vehicle, TransportedMaterialAmount, ContractId, StartTime, CompletionTime,
                        ExpirationTime)
};

/// The player's dispatchers.
class CPlayerDataDispatchers final : public IPlayerData {
public:
    explicit CPlayerDataDispatchers(const std::vector<CDispatcherItemDto>& records)
        : Dispatchers(MakeItems<CDispatcherItem>(records)) {}

    CDataCollectionCounted<ItemList<CDispatcherItem>> Dispatchers;

    TRAMVIK_PLAYER_DATA(Dispatchers)
};

} // namespace tramvik
