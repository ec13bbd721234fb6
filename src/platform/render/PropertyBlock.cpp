/*
 * Stores shader values in a flat list searched by interned id, and keywords as the bits of one
 * mask. Names go through a table guarded by a mutex that turns equal strings into equal numbers,
 * so lookups compare integers. Each value setter writes to the one slot of its id, and the numeric
 * getters all read through the same matrix.
 */
#include "platform/render/PropertyBlock.h"

#include "platform/base/Exception.h"
#include "platform/base/ProcessState.h"

#include <algorithm>
#include <deque>
#include <limits>
#include <mutex>
#include <string>

namespace tramvik {
namespace {

/// Gives each name a small number for the whole run.
class NameTable {
public:
    int Intern(std::string_view name) {
        const std::scoped_lock lock(mutex);
        const auto index = std::ranges::find(names, name) - names.begin();
        if (index == std::ssize(names)) {
            names.emplace_back(name);
        }
        return static_cast<int>(index);
    }

    std::string_view NameOf(int index) {
        const std::scoped_lock lock(mutex);
        return names.at(static_cast<std::size_t>(index));
    }

private:
    std::mutex mutex;
    // The table starts with one entry, so the 0 of a default PropertyId is not given to a name
    // added later. A deque keeps its strings in place as it grows, so the views from NameOf
    // outlive the lock.
    std::deque<std::string> names{""};
};

// A local static, because other files build PropertyIds while their own globals are initialised.
NameTable& PropertyNames() {
    static NameTable table;
    return table;
}

// Clears the values but not the interned names, so ids kept in constants stay valid.
const ResetHook resetShaderGlobals([] { PropertyBlock::Globals().Clear(); });

} // namespace

PropertyId::PropertyId(std::string_view name) : index(PropertyNames().Intern(name)) {}

PropertyId PropertyId::MainTexture() {
    static const PropertyId id("_MainTex");
    return id;
}

std::string_view PropertyId::Name() const {
    return PropertyNames().NameOf(index);
}

KeywordMask KeywordBit(std::string_view keyword) {
    static NameTable keywords;
    const int index = keywords.Intern(keyword);
    // The starting entry takes bit 0, which leaves 63 bits for further keywords. The check comes
    // before the shift, since shifting by 64 is undefined.
    if (index >= std::numeric_limits<KeywordMask>::digits) {
        throw Exception("There are too many different shader keywords");
    }
    return KeywordMask{1} << index;
}

PropertyBlock& PropertyBlock::Globals() {
    static PropertyBlock globals;
    return globals;
}

void PropertyBlock::SetFloat(PropertyId id, float value) {
    SetVector(id, {value, 0, 0, 0});
}

// Replaces the first column only; SetMatrix overwrites all four.
void PropertyBlock::SetVector(PropertyId id, const Vec4& value) {
    Slot(id).numbers[0] = value;
}

void PropertyBlock::SetColor(PropertyId id, const Color& value) {
    SetVector(id, {value.r, value.g, value.b, value.a});
}

void PropertyBlock::SetMatrix(PropertyId id, const Mat4& value) {
    Slot(id).numbers = value;
}

void PropertyBlock::SetTexture(PropertyId id, TexturePtr value) {
    if (id == PropertyId::MainTexture()) {
        SetKeyword("_TEXTURED", value != nullptr);
    }
    Slot(id).texture = std::move(value);
}

void PropertyBlock::SetKeyword(std::string_view keyword, bool enabled) {
    SetKeywords(KeywordBit(keyword), enabled);
}

void PropertyBlock::Clear() {
    values.clear();
    keywords = 0;
}

float PropertyBlock::GetFloat(PropertyId id) const {
    return GetVector(id).x;
}

Vec4 PropertyBlock::GetVector(PropertyId id) const {
    return GetMatrix(id)[0];
}

Color PropertyBlock::GetColor(PropertyId id) const {
    const Vec4 value = GetVector(id);
    return {value.x, value.y, value.z, value.w};
}

Mat4 PropertyBlock::GetMatrix(PropertyId id) const {
    const Value* value = Find(id);
    return value ? value->numbers : Mat4(0.f);
}

const PropertyBlock::Value* PropertyBlock::Find(PropertyId id) const {
    const auto found = std::ranges::find(values, id, &Value::id);
    return found != values.end() ? &*found : nullptr;
}

// The reference holds only until another id is added, which may move the vector's elements.
PropertyBlock::Value& PropertyBlock::Slot(PropertyId id) {
    const auto found = std::ranges::find(values, id, &Value::id);
    return found != values.end() ? *found : values.emplace_back(Value{.id = id});
}

} // namespace tramvik
