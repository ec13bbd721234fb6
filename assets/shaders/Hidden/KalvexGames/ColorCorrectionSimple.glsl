#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

// Transposed: it acts on row vectors.
uniform mat4 _ColorMatrix;

#ifdef FRAGMENT
void main() {
    vec4 image = texture(_MainTex, vUv);
    fragColor = vec4((vec4(image.rgb, 1.0) * _ColorMatrix).rgb, image.a);
}
#endif
