/*
 * Gathers named layer masks as compile-time constants, so that code which casts rays or sets up
 * cameras can share one definition of what it includes. Most wrap a single layer, and a braced
 * list joins several.
 */
#pragma once

#include "platform/scene/Layer.h"

namespace tramvik {

using CLayer = Layer;

/// The sets of layers that rays and cameras use.
struct CLayerMask {
    static constexpr LayerMask Interactable{Layer::Building, Layer::Vehicle};
    static constexpr LayerMask CityStructures{Layer::Building, Layer::Road};
    static constexpr LayerMask ActiveBuilding = Layer::ActiveBuilding;
    static constexpr LayerMask PlaceholderStructure = Layer::PlaceholderStructure;
    static constexpr LayerMask NotBlockingPointer = Layer::NotBlockingPointer;
    static constexpr LayerMask Road = Layer::Road;
    static constexpr LayerMask Ui = Layer::UI;
    static constexpr LayerMask NameTags = Layer::NameTag;
    static constexpr LayerMask Terrain = Layer::Terrain;
    static constexpr LayerMask PlanarReflection = Layer::PlanarReflection;
    static constexpr LayerMask Vehicle = Layer::Vehicle;
    static constexpr LayerMask SkyBox = Layer::Skybox;
    static constexpr LayerMask Clouds = Layer::Clouds;
    static constexpr LayerMask BlockSwipe = Layer::BlockSwipe;
    // Holds the same layer as Clouds but is a set of its own, so a layer added here leaves the
    // users of Clouds unaffected.
    static constexpr LayerMask NotInCinematic = Layer::Clouds;
    static constexpr LayerMask Building = Layer::Building;
    static constexpr LayerMask All = LayerMask::All();
};

} // namespace tramvik
