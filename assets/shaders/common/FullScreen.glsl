// The vertex stage of a blit: positions are already in clip space.

#include "common/Mesh.glsl"

uniform sampler2D _MainTex;
VARYING vec2 vUv;

#ifdef VERTEX
void main() {
    vUv = uv;
    gl_Position = vec4(position.xy, 0.0, 1.0);
}
#else
out vec4 fragColor;
#endif
