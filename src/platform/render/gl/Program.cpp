#include "platform/render/gl/Program.h"

#include "platform/base/Digest.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/render/gl/TextureObject.h"

#include <GLES3/gl3.h>

#include <array>
#include <cctype>

namespace tramvik::gl {
namespace {

constexpr const char* ShaderPreamble = "#version 300 es\n"
                                       "precision highp float;\n"
                                       "precision highp int;\n"
                                       "precision highp sampler2DShadow;\n";
constexpr const char* VertexDefines = "#define VERTEX\n#define VARYING out\n";
constexpr const char* FragmentDefines = "#define FRAGMENT\n#define VARYING in\n";

using InfoLog = std::array<char, 2048>;

/// Returns the compiler's complaints, if it has any.
std::string AttachStage(GLuint program, GLenum stage, const std::string& defines, const std::string& source) {
    const char* pieces[] = {ShaderPreamble, stage == GL_VERTEX_SHADER ? VertexDefines : FragmentDefines,
                            defines.c_str(), "#line 1\n", source.c_str()};
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, std::size(pieces), pieces, nullptr);
    glCompileShader(shader);
    InfoLog log{};
    glGetShaderInfoLog(shader, log.size(), nullptr, log.data());
    glAttachShader(program, shader);
    glDeleteShader(shader);
    return log.data();
}

/// A linked program does without what its stages were compiled to.
void FreeStages(GLuint program) {
    std::array<GLuint, 2> stages{};
    glGetAttachedShaders(program, stages.size(), nullptr, stages.data());
    for (const GLuint stage : stages) {
        glDetachShader(program, stage);
    }
}

int TextureNumber(std::string_view name) {
    constexpr std::string_view Prefix = "_Texture";
    const bool numbered = name.size() == Prefix.size() + 1 && name.starts_with(Prefix) && std::isdigit(name.back());
    return numbered ? name.back() - '0' : -1;
}

const PropertyBlock::Value* FindValue(const UniformSources& sources, PropertyId property) {
    for (const PropertyBlock* block : sources.blocks) {
        if (const PropertyBlock::Value* value = block ? block->Find(property) : nullptr) {
            return value;
        }
    }
    return nullptr;
}

void UploadUniform(GLint location, GLenum type, const float* numbers) {
    switch (type) {
    case GL_FLOAT:
        return glUniform1fv(location, 1, numbers);
    case GL_FLOAT_VEC2:
        return glUniform2fv(location, 1, numbers);
    case GL_FLOAT_VEC3:
        return glUniform3fv(location, 1, numbers);
    case GL_FLOAT_VEC4:
        return glUniform4fv(location, 1, numbers);
    case GL_FLOAT_MAT4:
        return glUniformMatrix4fv(location, 1, GL_FALSE, numbers);
    default:
        return glUniform1i(location, static_cast<GLint>(numbers[0]));
    }
}

} // namespace

Program::Program(const std::string& name, const std::string& defines, const std::string& source) {
    const GLuint program = glCreateProgram();
    std::string complaints = AttachStage(program, GL_VERTEX_SHADER, defines, source);
    complaints += AttachStage(program, GL_FRAGMENT_SHADER, defines, source);
    glLinkProgram(program);

    GLint linked = GL_FALSE;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        InfoLog log{};
        glGetProgramInfoLog(program, log.size(), nullptr, log.data());
        glDeleteProgram(program);
        Log::Error(Format("Shader {0} does not compile:\n{1}{2}{3}", name, defines, complaints, log.data()));
        return;
    }
    id = program;
    FreeStages(program);
    FindUniforms();
}

void Program::Use(const UniformSources& sources) {
    glUseProgram(id);
    for (Uniform& uniform : uniforms) {
        const PropertyBlock::Value* value = FindValue(sources, uniform.property);
        const Mat4 numbers = value ? value->numbers : Mat4(0.f);
        if (numbers == uniform.uploaded) {
            continue;
        }
        uniform.uploaded = numbers;
        UploadUniform(uniform.location, uniform.type, &numbers[0].x);
    }

    GLenum unit = GL_TEXTURE0;
    for (const Sampler& sampler : samplers) {
        glActiveTexture(unit++);
        if (sampler.isShadowMap) {
            glBindTexture(GL_TEXTURE_2D, sources.shadowMap);
            continue;
        }
        TextureObject::Bind(TextureFor(sampler, sources));
    }
}

std::uint64_t Program::DigestOf(const UniformSources& sources) const {
    Digest digest;
    digest.Add(id);
    for (const Uniform& uniform : uniforms) {
        if (const PropertyBlock::Value* value = FindValue(sources, uniform.property)) {
            digest.Add(value->numbers);
        }
    }
    for (const Sampler& sampler : samplers) {
        if (!sampler.isShadowMap) {
            const Texture& texture = TextureFor(sampler, sources);
            digest.Add(&texture);
            digest.Add(texture.Revision());
        }
    }
    return digest.Value();
}

const Texture& Program::TextureFor(const Sampler& sampler, const UniformSources& sources) {
    const Texture* texture = nullptr;
    if (sampler.number >= 0 && sampler.number < std::ssize(sources.numberedTextures)) {
        texture = sources.numberedTextures[static_cast<std::size_t>(sampler.number)];
    } else if (const PropertyBlock::Value* value = FindValue(sources, sampler.property)) {
        texture = value->texture.get();
    }
    return texture ? *texture : *Texture::White();
}

void Program::FindUniforms() {
    glUseProgram(id);
    GLint count = 0;
    glGetProgramiv(id, GL_ACTIVE_UNIFORMS, &count);
    for (GLint index = 0; index < count; ++index) {
        std::array<char, 128> name{};
        GLint arraySize = 0;
        GLenum type = 0;
        glGetActiveUniform(id, static_cast<GLuint>(index), name.size(), nullptr, &arraySize, &type, name.data());
        const GLint location = glGetUniformLocation(id, name.data());
        if (type == GL_SAMPLER_2D || type == GL_SAMPLER_2D_SHADOW) {
            glUniform1i(location, static_cast<GLint>(samplers.size()));
            samplers.push_back({name.data(), TextureNumber(name.data()), type == GL_SAMPLER_2D_SHADOW});
        } else {
            uniforms.push_back({.property = name.data(), .location = location, .type = type});
        }
    }
}

} // namespace tramvik::gl
