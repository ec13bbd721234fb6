// Fades an image in over what the target shows.

#pragma pass blend=alpha cull=off depth=off
#pragma default _Alpha 1
#include "common/FullScreen.glsl"

uniform float _Alpha;

#ifdef FRAGMENT
void main() {
    fragColor = vec4(texture(_MainTex, vUv).rgb, _Alpha);
}
#endif
