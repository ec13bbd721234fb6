#pragma once

#include "platform/base/FunctionRef.h"

#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

namespace tramvik {

/// An object of the player-data tree. It names the members to validate with `TRAMVIK_PLAYER_DATA`.
class IPlayerData {
public:
    virtual ~IPlayerData() = default;

    /// False at the first member that is inconsistent.
    virtual bool ValidateMembers(bool debug, bool logErrors) const;
    /// The class's name, unless it has more to say.
    virtual std::string ToString() const;

protected:
    IPlayerData() = default;
    IPlayerData(const IPlayerData&) = default;
    IPlayerData& operator=(const IPlayerData&) = default;
};

/// A value or a collection: tested as a whole, not walked into.
class IPlayerIsConsistent : public IPlayerData {
public:
    virtual bool IsConsistent(bool debug = false, bool logErrors = false) const = 0;
};

/// Tells a collection with a wrong count from one with a wrong item.
class IDataCollectionCountValidator {
public:
    virtual bool IsCollectionCountValid() const = 0;

protected:
    ~IDataCollectionCountValidator() = default;
};

/// One member as the walk sees it. An absent member is consistent.
struct SPlayerDataMember {
    SPlayerDataMember(const IPlayerData& member) : object(&member) {}
    SPlayerDataMember(const IPlayerIsConsistent& member) : object(&member), tested(&member) {}
    template <class T>
        requires std::is_convertible_v<T*, const IPlayerData*>
    SPlayerDataMember(const std::shared_ptr<T>& member) {
        if (member) {
            *this = SPlayerDataMember(*member);
        }
    }
    template <class T>
        requires std::is_convertible_v<T*, const IPlayerData*>
    SPlayerDataMember(const std::optional<T>& member) {
        if (member) {
            *this = SPlayerDataMember(*member);
        }
    }

    const IPlayerData* object = nullptr;
    const IPlayerIsConsistent* tested = nullptr;
};

/// The consistency walk: compares the two copies of every value, and stops at the first that differ.
/// It allocates only to log.
class CPlayerDataProperties {
public:
    using OwnerText = FunctionRef<std::string()>;

    static bool ValidateObject(const IPlayerData* targetObject, bool debug, bool logErrors);
    /// `names` lists the names of `members`, separated by commas.
    static bool ValidateMembers(const IPlayerData& owner, std::string_view names,
                                std::initializer_list<SPlayerDataMember> members, bool debug, bool logErrors);
    static bool ValidateMember(std::string_view name, SPlayerDataMember member, OwnerText owner, bool debug,
                               bool logErrors);

private:
    static void LogInvalidProperty(std::string_view name, const IPlayerData& member, OwnerText owner);
};

/// Inside an `IPlayerData`: the values, collections and sub-objects that the walk visits, in order.
#define TRAMVIK_PLAYER_DATA(...)                                                                                       \
    bool ValidateMembers(bool debug, bool logErrors) const override {                                                  \
        return CPlayerDataProperties::ValidateMembers(*this, #__VA_ARGS__, {__VA_ARGS__}, debug, logErrors);           \
    }

} // namespace tramvik
