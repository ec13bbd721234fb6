/*
 * Holds vertices and triangle indices in main memory and refuses indices that name no vertex. Each
 * successful fill takes a fresh revision number, by which other code can tell contents apart. A
 * buffer made over another stores only indices and borrows the vertices.
 */
#include "platform/render/GeometryBuffer.h"

#include "platform/base/Exception.h"
#include "platform/render/gl/GeometryObject.h"

#include <algorithm>
#include <atomic>

namespace tramvik {
namespace {

/// A caller may hand back the buffer's own data, to change only the vertices or only the indices.
template <class T> void CopyInto(std::vector<T>& stored, std::span<const T> given) {
    // A vector must not be assigned from its own elements, so data already in place is only cut to
    // length.
    if (given.data() == stored.data()) {
        stored.resize(given.size());
    } else {
        stored.assign(given.begin(), given.end());
    }
}

void RequireVertices(std::span<const std::uint32_t> indices, std::size_t vertexCount) {
    // The largest of no indices is undefined, so emptiness is tested first. With 4 vertices, index
    // 3 passes and 4 throws.
    if (!indices.empty() && std::ranges::max(indices) >= vertexCount) {
        throw Exception("A triangle names a vertex that does not exist");
    }
}

std::uint64_t NewRevision() {
    // Counting starts at 1, which leaves 0 to buffers that were never filled.
    static std::atomic<std::uint64_t> last = 0;
    return ++last;
}

} // namespace

GeometryBuffer::GeometryBuffer(std::span<const VertexAttribute> layout, std::size_t vertexSize)
    : attributes(layout), stride(vertexSize) {
    if (layout.size() > MaxAttributes || vertexSize == 0) {
        throw Exception("This vertex layout cannot be drawn");
    }
}

GeometryBuffer::GeometryBuffer(const GeometryBuffer& whole, std::span<const std::uint32_t> triangleIndices)
    : attributes(whole.attributes), stride(whole.stride), lender(&whole),
      indices(triangleIndices.begin(), triangleIndices.end()), revision(NewRevision()) {
    RequireVertices(triangleIndices, whole.vertices.size() / stride);
}

// These are defaulted here because the header only declares gl::GeometryObject, and `unique_ptr`
// needs the full type to delete it.
GeometryBuffer::GeometryBuffer(GeometryBuffer&&) noexcept = default;
GeometryBuffer& GeometryBuffer::operator=(GeometryBuffer&&) noexcept = default;
GeometryBuffer::~GeometryBuffer() = default;

void GeometryBuffer::Set(std::span<const std::byte> vertexBytes, std::span<const std::uint32_t> triangleIndices) {
    if (lender) {
        throw Exception("A part of another buffer cannot be refilled");
    }
    // Checking before anything is stored means that a bad index leaves the old contents and
    // revision intact.
    RequireVertices(triangleIndices, vertexBytes.size() / stride);
    revision = NewRevision();
    CopyInto(vertices, vertexBytes);
    CopyInto(indices, triangleIndices);
}

} // namespace tramvik
