#pragma once

#include "platform/render/PropertyBlock.h"

#include <optional>
#include <string>

namespace tramvik {

class Shader;

/// How a shader's output meets what is already there. Only `Opaque` writes depth.
enum class Blend : std::uint8_t { Opaque, Alpha, Premultiplied, Additive, Multiply };
enum class Cull : std::uint8_t { Back, Front, Off };

/// Lower queues are drawn first; from `Transparent` on, far objects are drawn before near ones.
namespace renderQueue {
inline constexpr int Background = 1000;
inline constexpr int Geometry = 2000;
inline constexpr int Transparent = 3000;
inline constexpr int Overlay = 4000;
} // namespace renderQueue

/// A shader with values for its properties. Renderers that share a mesh and a material are drawn together.
class Material : public PropertyBlock {
public:
    /// `shaderName` is a file under assets/shaders without its ".glsl"; throws when there is none.
    static MaterialPtr Create(std::string_view shaderName);
    /// The shared material of renderers that have none: lit vertex colours.
    static const MaterialPtr& Default();

    explicit Material(Shader& materialShader);
    MaterialPtr Copy() const;

    Shader& GetShader() const { return *shader; }
    int Queue() const;
    bool CullsBackFaces() const;

    std::string name;
    /// These replace what the shader's passes ask for. A blend other than `Opaque` implies the transparent queue.
    std::optional<Blend> blend;
    std::optional<Cull> cull;
    std::optional<bool> depthTest;
    std::optional<int> queue;

private:
    Shader* shader;
};

} // namespace tramvik
