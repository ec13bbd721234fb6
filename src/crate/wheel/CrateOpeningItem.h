#pragma once

#include "platform/base/Ref.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/ScrewSize.h"

namespace tramvik {

struct CSpecialItem;
class GameObject;

/// One place on a wheel's strip: a reward, and the object that shows it.
struct CCrateOpeningItemBase {
    /// A vehicle's, screw's or special item's id.
    int Id = 0;
    ERarity Rarity = ERarity::None;
    int Index = 0;
    Ref<GameObject> Reward;
};

/// A pile of screws as a wheel item.
struct CCrateOpeningScrew {
    static int GetScrewId(ERarity rarity, EScrewSize size) { return ToUnderlying(size) + 10 * ToUnderlying(rarity); }
    static CCrateOpeningScrew FromId(int id) {
        return {static_cast<ERarity>(id / 10), static_cast<EScrewSize>(id % 10)};
    }

    /// About one unit across; larger sizes have more screws.
    MeshPtr BuildMesh() const;

    ERarity Rarity;
    EScrewSize ScrewSize;
};

/// A set of spare parts as a wheel item.
struct CCrateOpeningSpecialItem {
    static int GetSpecialItemId(const CSpecialItem& item);
    /// Throws for an id that no crate holds.
    static const CSpecialItem& FromId(int id);
    static MeshPtr BuildMesh(const CSpecialItem& item);
};

} // namespace tramvik
