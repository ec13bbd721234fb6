#include "platform/render/gl/GeometryObject.h"

#include <GLES3/gl3.h>

namespace tramvik::gl {

void GeometryObject::Bind(const GeometryBuffer& geometry) {
    if (!geometry.object) {
        geometry.object = std::make_unique<GeometryObject>();
    }
    GeometryObject& object = *geometry.object;
    if (object.vertexArray.Get() == 0) {
        object.Allocate(geometry);
    } else {
        glBindVertexArray(object.vertexArray.Get());
    }
    if (object.uploadedRevision != geometry.revision) {
        object.Upload(geometry);
    }
}

void GeometryObject::Allocate(const GeometryBuffer& geometry) {
    if (geometry.lender) {
        Bind(*geometry.lender);
    }
    glBindVertexArray(vertexArray.Create());
    glBindBuffer(GL_ARRAY_BUFFER,
                 geometry.lender ? geometry.lender->object->vertexBuffer.Get() : vertexBuffer.Create());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer.Create());
    GLuint location = 0;
    for (const VertexAttribute& attribute : geometry.attributes) {
        const GLenum type = attribute.type == VertexAttribute::Type::Float ? GL_FLOAT : GL_UNSIGNED_BYTE;
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, attribute.components, type, attribute.type == VertexAttribute::Type::UnitByte,
                              static_cast<GLsizei>(geometry.stride), reinterpret_cast<const void*>(attribute.offset));
        ++location;
    }
    uploadedRevision = 0;
}

void GeometryObject::Upload(const GeometryBuffer& geometry) {
    const GLenum usage = uploadedRevision == 0 ? GL_STATIC_DRAW : GL_DYNAMIC_DRAW;
    if (!geometry.lender) {
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer.Get());
        glBufferData(GL_ARRAY_BUFFER, std::ssize(geometry.vertices), geometry.vertices.data(), usage);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(geometry.Indices().size_bytes()),
                 geometry.indices.data(), usage);
    uploadedRevision = geometry.revision;
}

} // namespace tramvik::gl
