#include "platform/render/gl/GeometryObject.h"

#include <GLES3/gl3.h>

namespace tramvik::gl {
namespace {

/// The object's matrix reaches the shader as four attributes, so that one variant serves single and instanced draws.
constexpr GLuint FirstMatrixLocation = GeometryBuffer::MaxAttributes;
constexpr GLuint MatrixColumns = 4;

void BindInstanceBuffer() {
    static Handle buffer(Handle::Kind::Buffer);
    glBindBuffer(GL_ARRAY_BUFFER, buffer.Get() != 0 ? buffer.Get() : buffer.Create());
}

void ReadMatricesFromInstanceBuffer() {
    BindInstanceBuffer();
    for (GLuint column = 0; column < MatrixColumns; ++column) {
        const auto* offset = reinterpret_cast<const void*>(column * sizeof(Vec4));
        glEnableVertexAttribArray(FirstMatrixLocation + column);
        glVertexAttribPointer(FirstMatrixLocation + column, 4, GL_FLOAT, GL_FALSE, sizeof(Mat4), offset);
        glVertexAttribDivisor(FirstMatrixLocation + column, 1);
    }
}

struct AttributeFormat {
    GLenum type;
    GLboolean isNormalised;
};

AttributeFormat FormatOf(VertexAttribute::Type type) {
    switch (type) {
    case VertexAttribute::Type::UnitByte:
        return {GL_UNSIGNED_BYTE, GL_TRUE};
    case VertexAttribute::Type::Byte:
        return {GL_UNSIGNED_BYTE, GL_FALSE};
    case VertexAttribute::Type::SignedUnitShort:
        return {GL_SHORT, GL_TRUE};
    default:
        return {GL_FLOAT, GL_FALSE};
    }
}

} // namespace

void GeometryObject::Bind(const GeometryBuffer& geometry, const Mat4& objectToWorld) {
    glBindVertexArray(Current(geometry).vertexArray.Get());
    for (GLuint column = 0; column < MatrixColumns; ++column) {
        glVertexAttrib4fv(FirstMatrixLocation + column, &objectToWorld[static_cast<int>(column)].x);
    }
}

void GeometryObject::Bind(const GeometryBuffer& geometry, std::span<const Mat4> instances) {
    GeometryObject& object = Current(geometry);
    if (object.instancedArray.Get() == 0) {
        object.SetUpArray(object.instancedArray, geometry);
        ReadMatricesFromInstanceBuffer();
    }
    glBindVertexArray(object.instancedArray.Get());
    BindInstanceBuffer();
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances.size_bytes()), instances.data(), GL_STREAM_DRAW);
}

GeometryObject& GeometryObject::Current(const GeometryBuffer& geometry) {
    if (!geometry.object) {
        geometry.object = std::make_unique<GeometryObject>();
    }
    GeometryObject& object = *geometry.object;
    if (object.vertexArray.Get() == 0) {
        object.Allocate(geometry);
    }
    if (object.uploadedRevision != geometry.revision) {
        object.Upload(geometry);
    }
    return object;
}

void GeometryObject::Allocate(const GeometryBuffer& geometry) {
    if (geometry.lender) {
        Current(*geometry.lender);
    } else {
        vertexBuffer.Create();
    }
    indexBuffer.Create();
    SetUpArray(vertexArray, geometry);
    uploadedRevision = 0;
}

void GeometryObject::SetUpArray(Handle& array, const GeometryBuffer& geometry) {
    glBindVertexArray(array.Create());
    glBindBuffer(GL_ARRAY_BUFFER, (geometry.lender ? geometry.lender->object->vertexBuffer : vertexBuffer).Get());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer.Get());
    GLuint location = 0;
    for (const VertexAttribute& attribute : geometry.attributes) {
        const auto [type, isNormalised] = FormatOf(attribute.type);
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, attribute.components, type, isNormalised, static_cast<GLsizei>(geometry.stride),
                              reinterpret_cast<const void*>(attribute.offset));
        ++location;
    }
}

void GeometryObject::Upload(const GeometryBuffer& geometry) {
    const GLenum usage = uploadedRevision == 0 ? GL_STATIC_DRAW : GL_DYNAMIC_DRAW;
    glBindVertexArray(vertexArray.Get());
    if (!geometry.lender) {
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer.Get());
        glBufferData(GL_ARRAY_BUFFER, std::ssize(geometry.vertices), geometry.vertices.data(), usage);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(geometry.Indices().size_bytes()),
                 geometry.indices.data(), usage);
    uploadedRevision = geometry.revision;
}

} // namespace tramvik::gl
