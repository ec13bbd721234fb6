// Object to world to clip space, for any vertex layout.

uniform mat4 _ViewProjection;

#ifdef VERTEX
layout(location = 12) in mat4 objectToWorld;

vec3 ObjectToWorld(vec3 point) {
    return (objectToWorld * vec4(point, 1.0)).xyz;
}

vec4 WorldToClip(vec3 point) {
    return _ViewProjection * vec4(point, 1.0);
}
#endif
