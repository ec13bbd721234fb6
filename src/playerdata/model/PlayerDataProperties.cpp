/*
 * Walks the player-data tree depth first and reports the first inconsistent member.
 * ValidateMembers pairs each member with its name and hands it to ValidateMember, which either
 * tests it or goes down through ValidateObject into that object's own ValidateMembers. A false
 * result ends the walk at each level above it.
 */
#include "playerdata/model/PlayerDataProperties.h"

#include <algorithm>

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

bool IPlayerData::ValidateMembers(bool, bool) const {
    return true;
}

std::string IPlayerData::ToString() const {
    return TypeName(typeid(*this));
}

bool CPlayerDataProperties::ValidateObject(const IPlayerData* targetObject, bool debug, bool logErrors) {
    return !targetObject || targetObject->ValidateMembers(debug, logErrors);
}

bool CPlayerDataProperties::ValidateMembers(const IPlayerData& owner, std::string_view names,
                                            std::initializer_list<SPlayerDataMember> members, bool debug,
                                            bool logErrors) {
    // Passed as a callable so that the owner's text is built only when a line is really logged.
    const auto ownerText = [&] { return owner.ToString(); };
    for (const SPlayerDataMember& member : members) {
        const std::string_view name = names.substr(0, names.find(','));
        if (!ValidateMember(name, member, ownerText, debug, logErrors)) {
            return false;
        }
        // Steps over the comma and the space. With "gold, items", the first name is "gold" and the
        // search from 4 stops at 6, leaving "items". After the last name the search finds nothing,
        // and min cuts the prefix to the whole rest.
        names.remove_prefix(std::min(names.find_first_not_of(", ", name.size()), names.size()));
    }
    return true;
}

bool CPlayerDataProperties::ValidateMember(std::string_view name, SPlayerDataMember member, OwnerText owner, bool debug,
                                           bool logErrors) {
    if (!member.tested) {
        return ValidateObject(member.object, debug, logErrors);
    }
    if (member.tested->IsConsistent(debug, logErrors)) {
        return true;
    }
    if (logErrors) {
        LogInvalidProperty(name, *member.object, owner);
    }
    return false;
}

void CPlayerDataProperties::LogInvalidProperty(std::string_view name, const IPlayerData& member, OwnerText owner) {
    // With the right count the fault is in an item, which has had its own line.
    const auto* collection = dynamic_cast<const IDataCollectionCountValidator*>(&member);
    if (collection && collection->IsCollectionCountValid()) {
        return;
    }
    CDebug::LogError(Format("Inconsistent player data on {0} {1} in {2}", name, member, owner()));
}

} // namespace tramvik
