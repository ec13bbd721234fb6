#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace tramvik {

/// The name of a shader uniform, interned. Keep one in a constant where it is used every frame.
class PropertyId {
public:
    PropertyId() = default;
    PropertyId(std::string_view name);
    PropertyId(const char* name) : PropertyId(std::string_view(name)) {}

    static PropertyId MainTexture();

    std::string_view Name() const;
    bool operator==(const PropertyId&) const = default;

private:
    int index = 0;
};

/// A set of shader keywords, one bit each.
using KeywordMask = std::uint64_t;
KeywordMask KeywordBit(std::string_view keyword);

/// Named values and keywords for shaders. A draw takes each value from the first that has it: the renderer's block,
/// the material, the globals, the shader's default. Their keywords add up.
class PropertyBlock {
public:
    /// What every shader sees.
    static PropertyBlock& Globals();

    void SetFloat(PropertyId id, float value);
    void SetVector(PropertyId id, const Vec4& value);
    void SetColor(PropertyId id, const Color& value);
    void SetMatrix(PropertyId id, const Mat4& value);
    /// Setting "_MainTex" also switches the keyword "_TEXTURED". A missing texture samples as white.
    void SetTexture(PropertyId id, TexturePtr value);
    void SetKeyword(std::string_view keyword, bool enabled);
    void SetKeywords(KeywordMask bits, bool enabled) { keywords = enabled ? keywords | bits : keywords & ~bits; }
    void Clear();

    /// A value that was never set reads as zero.
    float GetFloat(PropertyId id) const;
    Vec4 GetVector(PropertyId id) const;
    Color GetColor(PropertyId id) const;
    Mat4 GetMatrix(PropertyId id) const;

    KeywordMask Keywords() const { return keywords; }
    bool IsEmpty() const { return values.empty() && keywords == 0; }

    struct Value {
        PropertyId id;
        /// Floats, vectors and colours use the first column.
        Mat4 numbers{0.f};
        TexturePtr texture;
    };
    const Value* Find(PropertyId id) const;

private:
    Value& Slot(PropertyId id);

    std::vector<Value> values;
    KeywordMask keywords = 0;
};

} // namespace tramvik
