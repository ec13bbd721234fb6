#pragma once

#include "platform/render/Material.h"

#include <string>
#include <vector>

namespace tramvik {

namespace gl {
class Program;
}

/// The fixed-function state of one pass of a shader.
struct ShaderPass {
    Blend blend = Blend::Opaque;
    Cull cull = Cull::Back;
    bool depthTest = true;
};

/// A file under assets/shaders, with its includes read in. docs/rendering.md describes the format.
class Shader {
public:
    /// Loads the file on first use; throws when it is missing or malformed. Shaders live for the whole run.
    static Shader& Find(std::string_view name);

    explicit Shader(std::string_view shaderName);
    ~Shader();

    const std::string& Name() const { return name; }
    int PassCount() const { return static_cast<int>(passes.size()); }
    const ShaderPass& Pass(int index) const { return passes.at(static_cast<std::size_t>(index)); }
    const PropertyBlock& Defaults() const { return defaults; }

    /// The program for a pass and for those of `enabled` that the file tests, compiled on first use.
    gl::Program& Variant(int pass, KeywordMask enabled);

private:
    struct CompiledVariant {
        int pass;
        KeywordMask keywords;
        std::unique_ptr<gl::Program> program;
    };

    void Read(const std::string& file, int depth);
    void ReadPass(std::istream& words);
    void ReadDefault(std::istream& words);
    void NoteKeywords(std::string_view condition);

    std::string name;
    std::string source;
    std::vector<ShaderPass> passes;
    PropertyBlock defaults;
    std::vector<std::string> keywordNames;
    KeywordMask keywordMask = 0;
    std::vector<CompiledVariant> variants;
    int contextGeneration = 0;
};

} // namespace tramvik
