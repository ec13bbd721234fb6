#pragma pass blend=additive cull=off depth=off
#pragma pass blend=alpha cull=off depth=off
#include "common/Transform.glsl"
#include "common/Mesh.glsl"

uniform sampler2D _MainTex;
VARYING vec2 vUv;
VARYING vec4 vColor;

#ifdef VERTEX
void main() {
    vUv = uv;
    vColor = color;
    gl_Position = WorldToClip(ObjectToWorld(position));
    // The sun may lie beyond the far plane.
    gl_Position.z = 0.0;
}
#else
out vec4 fragColor;

void main() {
    fragColor = texture(_MainTex, vUv) * vColor;
}
#endif
