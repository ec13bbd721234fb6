#pragma once

#include "platform/render/GeometryBuffer.h"
#include "platform/render/gl/Context.h"

namespace tramvik::gl {

/// A geometry buffer's twin on the GPU.
class GeometryObject {
public:
    /// Binds the buffer's vertex array, first uploading the content if it has changed.
    static void Bind(const GeometryBuffer& geometry);

private:
    void Allocate(const GeometryBuffer& geometry);
    void Upload(const GeometryBuffer& geometry);

    Handle vertexArray{Handle::Kind::VertexArray};
    Handle vertexBuffer{Handle::Kind::Buffer};
    Handle indexBuffer{Handle::Kind::Buffer};
    std::uint64_t uploadedRevision = 0;
};

} // namespace tramvik::gl
