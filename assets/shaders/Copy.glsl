// Pass 0 stretches. Pass 1 is for a target of the image's own size, and costs a software rasteriser half as much.

#pragma pass cull=off depth=off
#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

#ifdef FRAGMENT
void main() {
#if PASS == 0
    fragColor = texture(_MainTex, vUv);
#else
    fragColor = texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0);
#endif
}
#endif
