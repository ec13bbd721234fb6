/*
 * Holds the data that is handed to a tag when it spawns or updates, in classes for the kinds of
 * tag that share a base with the position. Code that spawns a tag fills an object through chained
 * setters and passes it as the base; the tag gets at its own fields through As. The setters store
 * what they are given without checks, so ranges and sensible combinations are up to the caller.
 * The two waste interfaces let one kind of data serve different waste objects and game modes.
 */
#pragma once

#include "core/assets/ids/NameTagBuildingState.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/ids/WorldBuildingId.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

// The fixed underlying type makes this a complete type without its header, so it can be stored by
// value below. It must match the type in the full definition.
enum class ECityBuildingId : int;
class RectTransform;

// clang-format off
TRAMVIK_ENUM(ENameTagType, int,
    None = 0, BuildingState = 1, Factory = 2, CityHall = 3, PlayerCity = 4, Contract = 5, StoryContract = 6,
    BuildingMaterial = 7, Region = 8, VehicleBuilding = 9, BuildingApproval = 10, Garbage = 11, Hyperloop = 12,
    Headquarters = 13, Workshop = 14, Vehicle = 15, Coin = 16, LiveEvent = 17, DronePort = 18, CityPromo = 19,
    TradeCenter = 20, CargoTerminal = 21)
// clang-format on

TRAMVIK_ENUM(ENameTagHyperLoopState, int, None = 0, Waiting = 1, Package = 2, Claim = 3)
TRAMVIK_ENUM(ENameTagContractState, int, None = 0, Unlocked = 1, LockedLevel = 2, LockedStory = 3)

/// What a tag shows, and where. Write it in one chain, with the position last:
/// `tags.SpawnNameTag(ENameTagType::Coin, CNameTagDataCoin().SetCoinState(true).SetWorldPosition(roof))`.
class CNameTagDataBase {
public:
    virtual ~CNameTagDataBase() = default;

    // Returns the base, so no setter of a derived class can follow it in a chain. The object keeps
    // its real class behind that reference, but copying it by value into a CNameTagDataBase would
    // slice off the other fields.
    CNameTagDataBase& SetWorldPosition(Vec3 value) { return Set(*this, WorldPosition, value); }
    CNameTagDataBase& SetWorldPosition(float x, float y, float z) { return SetWorldPosition({x, y, z}); }

    /// Null for data of another class.
    template <class T> const T* As() const { return dynamic_cast<const T*>(this); }

    Vec3 WorldPosition{0};

protected:
    // Self is deduced from the caller's *this, so SetCoinState on a CNameTagDataCoin returns
    // CNameTagDataCoin& and the chain keeps its own setters. The type_identity_t keeps value out
    // of deduction: T comes from the field alone, and the argument converts to it.
    template <class Self, class T> static Self& Set(Self& self, T& field, std::type_identity_t<T> value) {
        field = std::move(value);
        return self;
    }
};

class CNameTagDataBuildingState final : public CNameTagDataBase {
public:
    auto& SetBuildingState(ENameTagBuildingState value) { return Set(*this, BuildingState, value); }
    auto& SetBuildingUid(int value) { return Set(*this, BuildingUid, value); }

    // Left unset, this is the enumerator with value 0, as for the other enum fields that start
    // with {}.
    ENameTagBuildingState BuildingState{};
    int BuildingUid = 0;
};

class CNameTagDataBuildingApproval final : public CNameTagDataBase {
public:
    auto& SetBuildingUid(int value) { return Set(*this, BuildingUid, value); }
    auto& SetIsMaxLevel(bool value) { return Set(*this, IsMaxLevel, value); }

    int BuildingUid = 0;
    bool IsMaxLevel = false;
};

class CNameTagDataVehicleBuilding final : public CNameTagDataBase {
public:
    auto& SetCityBuildingId(ECityBuildingId value) { return Set(*this, CityBuildingId, value); }
    auto& SetBuildingUid(int value) { return Set(*this, BuildingUid, value); }
    auto& SetBuildingState(ENameTagBuildingState value) { return Set(*this, BuildingState, value); }

    ECityBuildingId CityBuildingId{};
    ENameTagBuildingState BuildingState{};
    int BuildingUid = 0;
};

class CNameTagDataHeadquarters final : public CNameTagDataBase {
public:
    // Taken by value and moved on: a temporary string is not copied, and a named one is copied
    // once, at the call.
    auto& SetName(std::string value) { return Set(*this, Name, std::move(value)); }
    auto& SetBuildingUid(int value) { return Set(*this, BuildingUid, value); }
    auto& SetBuildingState(ENameTagBuildingState value) { return Set(*this, BuildingState, value); }

    std::string Name;
    int BuildingUid = 0;
    ENameTagBuildingState BuildingState{};
};

class CNameTagDataWorkshop final : public CNameTagDataBase {
public:
    auto& SetBuildingId(int value) { return Set(*this, BuildingId, value); }
    auto& SetBuildingState(ENameTagBuildingState value) { return Set(*this, BuildingState, value); }
    auto& SetMaterial(EMaterialId value) { return Set(*this, Material, value); }
    auto& SetCompletionTime(std::int64_t value) { return Set(*this, CompletionTime, value); }
    auto& SetStartTime(std::int64_t value) { return Set(*this, StartTime, value); }

    /// The building's uid.
    int BuildingId = 0;
    ENameTagBuildingState BuildingState{};
    EMaterialId Material{};
    // Zero when unset, which cannot be told apart from a time of 0 that was set on purpose. The
    // same holds for StartTime.
    std::int64_t CompletionTime = 0;
    std::int64_t StartTime = 0;
};

class CNameTagDataCityHall final : public CNameTagDataBase {
public:
    auto& SetBuildingUid(int value) { return Set(*this, BuildingUid, value); }
    auto& SetPopulation(int value) { return Set(*this, Population, value); }
    auto& SetCoinState(bool value) { return Set(*this, CoinState, value); }
    auto& SetBuildingState(ENameTagBuildingState value) { return Set(*this, BuildingState, value); }

    int BuildingUid = 0;
    int Population = 0;
    bool CoinState = false;
    ENameTagBuildingState BuildingState{};
};

class CNameTagDataCoin final : public CNameTagDataBase {
public:
    auto& SetCoinState(bool value) { return Set(*this, CoinState, value); }

    bool CoinState = false;
};

/// A waste dump or container, as its tag sees it. A container needs only the first.
class IWasteTagObject {
public:
    virtual ~IWasteTagObject() = default;

    // Pure, unlike the rest, so each kind of waste has to say which it is. The defaults below
    // describe an object that is never active and has no search to wait for.
    virtual bool IsContainer() const = 0;
    /// Being searched, ready to be claimed, or being collected.
    virtual bool IsActive() const { return false; }
    /// The seconds that the search still takes.
    virtual float RequiredTime() const { return 0; }
    /// Starts the search of a dump that is idle.
    virtual void TryClickOnWasteDump() {}
    virtual void StopParticles() {}
};

/// Carries out the taps on the waste tags of one game mode.
class IWasteTagHandler {
public:
    virtual ~IWasteTagHandler() = default;

    virtual void ClaimReward(IWasteTagObject& waste, RectTransform& particleSource) = 0;
    virtual void OnFirstNameTagClick(IWasteTagObject& waste) = 0;
};

class CNameTagDataGarbage final : public CNameTagDataBase {
public:
    auto& SetWasteDumpObject(Ref<IWasteTagObject> value) { return Set(*this, DumpObject, std::move(value)); }

    // The object itself, not a copy of its state: IsActive and RequiredTime asked through it
    // answer for the moment of the call.
    Ref<IWasteTagObject> DumpObject;
};

class CNameTagDataBuildingMaterial final : public CNameTagDataBase {
public:
    auto& SetWorldBuildingId(EWorldBuildingId value) { return Set(*this, WorldBuildingId, value); }

    EWorldBuildingId WorldBuildingId{};
};

struct CFactoryMaterialData {
    // Compares both fields, which also makes whole Slots comparable: two lists are equal with the
    // same materials and counts in the same order, and an absent list equals only another absent
    // one.
    bool operator==(const CFactoryMaterialData&) const = default;

    EMaterialId Material{};
    int Count = 0;
};

class CNameTagDataFactory final : public CNameTagDataBase {
public:
    using Slots = std::optional<std::vector<CFactoryMaterialData>>;

    auto& SetFactoryBuildingId(EFactoryBuildingId value) { return Set(*this, FactoryBuildingId, value); }
    // Passing {} gives an absent list, not an empty one. To hand over zero slots, pass an empty
    // vector explicitly.
    auto& SetMaterialData(Slots value) { return Set(*this, MaterialData, std::move(value)); }
    auto& SetCompleteAmount(float value) { return Set(*this, CompleteAmount, value); }
    auto& SetRemainingTime(std::int64_t value) { return Set(*this, RemainingTime, value); }
    auto& SetBlockedProduction(bool value) { return Set(*this, BlockedProduction, value); }

    EFactoryBuildingId FactoryBuildingId{};
    /// Without it, the slots stay as they are.
    Slots MaterialData;
    float CompleteAmount = 0;
    std::int64_t RemainingTime = 0;
    bool BlockedProduction = false;
};

class CNameTagDataHyperloop final : public CNameTagDataBase {
public:
    auto& SetState(ENameTagHyperLoopState value) { return Set(*this, State, value); }
    auto& SetExpirationTime(std::int64_t value) { return Set(*this, ExpirationTime, value); }
    auto& SetWeekendEventBonus(EWeekendEventBonus value) { return Set(*this, WeekendEventBonus, value); }

    ENameTagHyperLoopState State{};
    std::int64_t ExpirationTime = 0;
    EWeekendEventBonus WeekendEventBonus{};
};

// Adds no fields: the class alone tells As what the data is for, and the position is all it
// carries.
class CNameTagDataCargoTerminal final : public CNameTagDataBase {};

class CNameTagDataDronePort final : public CNameTagDataBase {};

class CNameTagDataContract final : public CNameTagDataBase {
public:
    auto& SetContractId(std::string value) { return Set(*this, ContractId, std::move(value)); }
    auto& SetState(ENameTagContractState value) { return Set(*this, State, value); }
    auto& SetDone(bool value) { return Set(*this, IsDone, value); }
    auto& SetNew(bool value) { return Set(*this, IsNew, value); }
    auto& SetClaimActive(bool value) { return Set(*this, IsClaimActive, value); }

    std::string ContractId;
    ENameTagContractState State{};
    // The three flags are stored independently of each other and of State; setting one does not
    // clear another.
    bool IsDone = false;
    bool IsNew = false;
    bool IsClaimActive = false;
};

class CNameTagDataRegion final : public CNameTagDataBase {
public:
    auto& SetWorldRegion(ERegion value) { return Set(*this, WorldRegion, value); }

    ERegion WorldRegion{};
};

class CTrafficVehicleBase;

class CNameTagDataVehicle final : public CNameTagDataBase {
public:
    auto& SetVehicle(Ref<CTrafficVehicleBase> value) { return Set(*this, Vehicle, std::move(value)); }
    auto& SetHidden(bool value) { return Set(*this, IsHidden, value); }

    Ref<CTrafficVehicleBase> Vehicle;
    bool IsHidden = false;
};

} // namespace tramvik
