#pragma once

#include "platform/base/Vector.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/gl/Context.h"

namespace tramvik::gl {

/// A geometry buffer's twin on the GPU.
class GeometryObject {
public:
    /// Binds the buffer's vertex array, first uploading the content if it has changed, and places one copy.
    static void Bind(const GeometryBuffer& geometry, const Mat4& objectToWorld);
    /// The same for an instanced draw.
    static void Bind(const GeometryBuffer& geometry, std::span<const Mat4> instances);

private:
    static GeometryObject& Current(const GeometryBuffer& geometry);

    void Allocate(const GeometryBuffer& geometry);
    void SetUpArray(Handle& array, const GeometryBuffer& geometry);
    void Upload(const GeometryBuffer& geometry);

    Handle vertexArray{Handle::Kind::VertexArray};
    /// An array that is changed for each draw has the driver compile further variants of every shader.
    Handle instancedArray{Handle::Kind::VertexArray};
    Handle vertexBuffer{Handle::Kind::Buffer};
    Handle indexBuffer{Handle::Kind::Buffer};
    std::uint64_t uploadedRevision = 0;
};

} // namespace tramvik::gl
