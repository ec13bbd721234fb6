#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace tramvik {

namespace gl {
class GeometryObject;
}

/// A member of a vertex. The n-th attribute of a layout feeds the shader's `layout(location = n)`, as floats.
struct VertexAttribute {
    enum class Type : std::uint8_t {
        Float,
        /// A byte that the shader reads as 0 to 1.
        UnitByte,
        /// A byte that the shader reads as 0 to 255.
        Byte,
        /// Two bytes that the shader reads as -1 to 1.
        SignedUnitShort,
    };

    Type type = Type::Float;
    int components = 1;
    std::size_t offset = 0;
};

/// Indexed triangles in a vertex layout of the caller's choice. Refilling it allocates nothing once it has grown,
/// and it is uploaded again only after a change.
class GeometryBuffer {
public:
    static constexpr std::size_t MaxAttributes = 12;

    /// `layout` must outlive the buffer: use a constant array.
    GeometryBuffer(std::span<const VertexAttribute> layout, std::size_t vertexSize);
    /// Other triangles over the vertices of `whole`, which must neither change nor move while this is in use.
    GeometryBuffer(const GeometryBuffer& whole, std::span<const std::uint32_t> triangleIndices);
    GeometryBuffer(GeometryBuffer&&) noexcept;
    GeometryBuffer& operator=(GeometryBuffer&&) noexcept;
    ~GeometryBuffer();

    /// Copies the data. Throws when an index names no vertex.
    void Set(std::span<const std::byte> vertexBytes, std::span<const std::uint32_t> triangleIndices);

    template <class V> void Set(const std::vector<V>& vertexList, std::span<const std::uint32_t> triangleIndices) {
        Set(std::as_bytes(std::span(vertexList)), triangleIndices);
    }

    std::span<const std::byte> VertexBytes() const { return lender ? lender->vertices : vertices; }
    std::span<const std::uint32_t> Indices() const { return indices; }
    int IndexCount() const { return static_cast<int>(indices.size()); }
    /// Differs from that of any other content that this or another buffer has held.
    std::uint64_t Revision() const { return revision; }

private:
    friend class gl::GeometryObject;

    std::span<const VertexAttribute> attributes;
    std::size_t stride;
    /// Whose vertices it uses in place of its own.
    const GeometryBuffer* lender = nullptr;
    std::vector<std::byte> vertices;
    std::vector<std::uint32_t> indices;
    std::uint64_t revision = 0;
    mutable std::unique_ptr<gl::GeometryObject> object;
};

} // namespace tramvik
