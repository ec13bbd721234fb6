#include "platform/render/GeometryBuffer.h"

#include "platform/base/Exception.h"
#include "platform/render/gl/GeometryObject.h"

#include <algorithm>
#include <atomic>

namespace tramvik {
namespace {

/// A caller may hand back the buffer's own data, to change only the vertices or only the indices.
template <class T> void CopyInto(std::vector<T>& stored, std::span<const T> given) {
    if (given.data() == stored.data()) {
        stored.resize(given.size());
    } else {
        stored.assign(given.begin(), given.end());
    }
}

} // namespace

GeometryBuffer::GeometryBuffer(std::span<const VertexAttribute> layout, std::size_t vertexSize)
    : attributes(layout), stride(vertexSize) {
    if (layout.size() > MaxAttributes || vertexSize == 0) {
        throw Exception("This vertex layout cannot be drawn");
    }
}

GeometryBuffer::GeometryBuffer(GeometryBuffer&&) noexcept = default;
GeometryBuffer& GeometryBuffer::operator=(GeometryBuffer&&) noexcept = default;
GeometryBuffer::~GeometryBuffer() = default;

void GeometryBuffer::Set(std::span<const std::byte> vertexBytes, std::span<const std::uint32_t> triangleIndices) {
    if (!triangleIndices.empty() && std::ranges::max(triangleIndices) >= vertexBytes.size() / stride) {
        throw Exception("A triangle names a vertex that does not exist");
    }

    static std::atomic<std::uint64_t> lastRevision = 0;
    revision = ++lastRevision;
    CopyInto(vertices, vertexBytes);
    CopyInto(indices, triangleIndices);
}

} // namespace tramvik
