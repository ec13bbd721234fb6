#pragma once

#include "platform/render/PropertyBlock.h"

#include <span>
#include <string>
#include <vector>

namespace tramvik::gl {

/// Where a draw's uniforms come from.
struct UniformSources {
    /// In order of precedence; entries may be null.
    std::span<const PropertyBlock* const> blocks;
    std::span<const Texture* const> numberedTextures;
    unsigned shadowMap = 0;
};

/// One compiled variant of a shader. It lives as long as its context.
class Program {
public:
    /// A failure is logged once, and the program then draws nothing.
    Program(const std::string& name, const std::string& defines, const std::string& source);

    bool IsUsable() const { return id != 0; }
    void Use(const UniformSources& sources);
    /// Sums up all that `Use` would hand to the shader but the shadow map.
    std::uint64_t DigestOf(const UniformSources& sources) const;

private:
    struct Uniform {
        PropertyId property;
        int location = 0;
        unsigned type = 0;
        Mat4 uploaded{0.f};
    };

    struct Sampler {
        PropertyId property;
        /// The N of "_TextureN", or -1.
        int number = -1;
        bool isShadowMap = false;
    };

    void FindUniforms();
    static const Texture& TextureFor(const Sampler& sampler, const UniformSources& sources);

    unsigned id = 0;
    std::vector<Uniform> uniforms;
    /// By texture unit.
    std::vector<Sampler> samplers;
};

} // namespace tramvik::gl
