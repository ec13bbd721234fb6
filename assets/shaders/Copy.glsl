#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

#ifdef FRAGMENT
void main() {
    fragColor = texture(_MainTex, vUv);
}
#endif
