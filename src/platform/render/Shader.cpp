#include "platform/render/Shader.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/os/Paths.h"
#include "platform/render/gl/Context.h"
#include "platform/render/gl/Program.h"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <map>
#include <mutex>
#include <sstream>

namespace tramvik {
namespace {

constexpr int MaxIncludeDepth = 8;

struct PassOption {
    std::string_view word;
    void (*apply)(ShaderPass&);
};

constexpr PassOption PassOptions[] = {
    {"blend=opaque", [](ShaderPass& pass) { pass.blend = Blend::Opaque; }},
    {"blend=alpha", [](ShaderPass& pass) { pass.blend = Blend::Alpha; }},
    {"blend=premultiplied", [](ShaderPass& pass) { pass.blend = Blend::Premultiplied; }},
    {"blend=additive", [](ShaderPass& pass) { pass.blend = Blend::Additive; }},
    {"blend=multiply", [](ShaderPass& pass) { pass.blend = Blend::Multiply; }},
    {"cull=back", [](ShaderPass& pass) { pass.cull = Cull::Back; }},
    {"cull=front", [](ShaderPass& pass) { pass.cull = Cull::Front; }},
    {"cull=off", [](ShaderPass& pass) { pass.cull = Cull::Off; }},
    {"depth=on", [](ShaderPass& pass) { pass.depthTest = true; }},
    {"depth=off", [](ShaderPass& pass) { pass.depthTest = false; }},
};

bool IsIdentifierCharacter(char character) {
    return character == '_' || std::isalnum(static_cast<unsigned char>(character));
}

} // namespace

Shader& Shader::Find(std::string_view name) {
    static std::mutex mutex;
    static std::map<std::string, Shader, std::less<>> shaders;
    const std::scoped_lock lock(mutex);
    const auto found = shaders.find(name);
    return found != shaders.end() ? found->second : shaders.try_emplace(std::string(name), name).first->second;
}

Shader::Shader(std::string_view shaderName) : name(shaderName) {
    Read(name + ".glsl", 0);
    if (passes.empty()) {
        passes.emplace_back();
    }
}

Shader::~Shader() = default;

gl::Program& Shader::Variant(int pass, KeywordMask enabled) {
    if (contextGeneration != gl::ContextGeneration()) {
        contextGeneration = gl::ContextGeneration();
        variants.clear();
    }
    const KeywordMask keywords = enabled & keywordMask;
    for (const CompiledVariant& variant : variants) {
        if (variant.pass == pass && variant.keywords == keywords) {
            return *variant.program;
        }
    }

    std::string defines = Format("#define PASS {0}\n", pass);
    for (const std::string& keyword : keywordNames) {
        if (keywords & KeywordBit(keyword)) {
            defines += Format("#define {0}\n", keyword);
        }
    }
    variants.push_back({pass, keywords, std::make_unique<gl::Program>(name, defines, source)});
    return *variants.back().program;
}

void Shader::Read(const std::string& file, int depth) {
    std::ifstream stream(Paths::Assets("shaders/" + file));
    if (!stream || depth > MaxIncludeDepth) {
        throw Exception(Format("Shader {0}: cannot read {1}", name, file));
    }

    for (std::string line; std::getline(stream, line);) {
        std::istringstream words(line);
        std::string directive;
        std::string argument;
        words >> directive >> argument;
        if (directive == "#include" && argument.size() > 2) {
            Read(argument.substr(1, argument.size() - 2), depth + 1);
        } else if (directive == "#pragma" && argument == "pass") {
            ReadPass(words);
        } else if (directive == "#pragma" && argument == "default") {
            ReadDefault(words);
        } else {
            if (directive.starts_with("#if") || directive == "#elif") {
                NoteKeywords(line);
            }
            source.append(line).push_back('\n');
        }
    }
}

void Shader::ReadPass(std::istream& words) {
    ShaderPass& pass = passes.emplace_back();
    for (std::string word; words >> word;) {
        const auto* option = std::ranges::find(PassOptions, word, &PassOption::word);
        if (option == std::end(PassOptions)) {
            throw Exception(Format("Shader {0}: unknown pass option {1}", name, word));
        }
        option->apply(pass);
    }
}

void Shader::ReadDefault(std::istream& words) {
    std::string property;
    Vec4 value{0.f};
    words >> property >> value.x >> value.y >> value.z >> value.w;
    defaults.SetVector(PropertyId(property), value);
}

void Shader::NoteKeywords(std::string_view condition) {
    for (auto start = condition.begin(); start != condition.end();) {
        const auto end = std::find_if_not(start, condition.end(), IsIdentifierCharacter);
        const std::string_view word(start, end);
        if (word.starts_with('_') && !(keywordMask & KeywordBit(word))) {
            keywordMask |= KeywordBit(word);
            keywordNames.emplace_back(word);
        }
        start = std::find_if(end, condition.end(), IsIdentifierCharacter);
    }
}

} // namespace tramvik
