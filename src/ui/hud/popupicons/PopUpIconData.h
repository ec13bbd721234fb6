/*
 * Describes one gain on its way into a pop-up icon: where it starts, how much it is and which
 * particles carry it. The icon reads these through the base type, while the building visual casts
 * back to the concrete type to find the picture. The particle kind also keys the icon's running
 * counters, so gains that return the same kind share one count.
 */
#pragma once

#include "playerdata/rewards/ParticleSourcePositions.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class RectTransform;

TRAMVIK_ENUM(EPopUpIconType, int, None = 0, Screws = 1, Dispatchers = 2, Buildings = 3)

/// A gain that flies into a pop-up icon.
struct CPopUpIconData {
    CPopUpIconData(RectTransform* source, int initialAmount, int amount)
        : Source(source), Amount(amount), InitialAmount(initialAmount) {}
    virtual ~CPopUpIconData() = default;

    virtual EParticleModule ParticleModule() const = 0;

    // May become empty while the data waits for its turn, so the icon checks it again just before
    // emitting.
    Ref<RectTransform> Source;
    int Amount;
    /// What the counter showed before.
    int InitialAmount;
};

struct CPopUpScrewsData final : CPopUpIconData {
    // The source comes last here, but second in the dispatcher and building constructors.
    CPopUpScrewsData(ECurrency screw, int initialAmount, int amount, RectTransform* source)
        : CPopUpIconData(source, initialAmount, amount), Type(screw) {}

    EParticleModule ParticleModule() const override { return CParticleSourcePositions::FindParticles(Type); }

    ECurrency Type;
};

struct CPopUpDispatcherData final : CPopUpIconData {
    CPopUpDispatcherData(EDispatcher id, RectTransform* source, int initialAmount, int amount)
        : CPopUpIconData(source, initialAmount, amount), Id(id) {}

    EParticleModule ParticleModule() const override { return EParticleModule::Dispatchers; }

    EDispatcher Id;
};

struct CPopUpBuildingData final : CPopUpIconData {
    CPopUpBuildingData(ECityBuildingId id, RectTransform* source, int initialAmount, int amount)
        : CPopUpIconData(source, initialAmount, amount), Id(id) {}

    EParticleModule ParticleModule() const override { return EParticleModule::Buildings; }

    ECityBuildingId Id;
};

} // namespace tramvik
