/*
 * Names the layers and packs sets of them into 32 bits, one bit for each layer, so that set
 * operations are plain bit arithmetic.
 */
#pragma once

#include <cstdint>
#include <initializer_list>

namespace tramvik {

/// The group that an object belongs to for cameras, lights and rays.
enum class Layer : std::uint8_t {
    // The position in this list is the bit number in `LayerMask` and must stay below 32. `Road` is
    // 7 and `Building` 8, so a mask of both is 128 + 256 = 384.
    Default,
    TransparentFX,
    IgnoreRaycast,
    Water,
    UI,
    NameTag,
    PlaceholderStructure,
    Road,
    Building,
    NotBlockingPointer,
    Terrain,
    Skybox,
    ActiveBuilding,
    PlanarReflection,
    Vehicle,
    Clouds,
    BlockSwipe,
};

/// A set of layers: `LayerMask{Layer::Road, Layer::Building}`.
struct LayerMask {
    constexpr LayerMask() = default;
    // Deliberately implicit, so a single `Layer` can stand wherever a mask is expected.
    constexpr LayerMask(Layer layer) : bits(1u << static_cast<unsigned>(layer)) {}
    constexpr LayerMask(std::initializer_list<Layer> layers) {
        for (const Layer layer : layers) {
            bits |= LayerMask(layer).bits;
        }
    }

    static constexpr LayerMask FromBits(std::uint32_t bits) {
        LayerMask mask;
        mask.bits = bits;
        return mask;
    }
    static constexpr LayerMask All() { return FromBits(~0u); }

    constexpr bool Contains(Layer layer) const { return (bits & LayerMask(layer).bits) != 0; }
    constexpr LayerMask operator|(LayerMask other) const { return FromBits(bits | other.bits); }
    constexpr LayerMask operator&(LayerMask other) const { return FromBits(bits & other.bits); }
    // Bits without a named layer are flipped as well, so the complement of an empty mask equals
    // `All()`.
    constexpr LayerMask operator~() const { return FromBits(~bits); }
    constexpr bool operator==(const LayerMask&) const = default;

    std::uint32_t bits = 0;
};

} // namespace tramvik
