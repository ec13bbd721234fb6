// Four bilinear taps around each pixel: pass 0 on the way down a chain of halved images, pass 1 on the way up.

#pragma pass cull=off depth=off
#pragma pass cull=off depth=off
#pragma default _PixelOffset 1
#include "common/FullScreen.glsl"

uniform float _PixelOffset;

#ifdef FRAGMENT
vec4 Blurred() {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
#if PASS == 0
    // The first step may shrink by more than half, and must then reach further to miss nothing.
    texel = max(texel, 0.35 * vec2(dFdx(vUv.x), dFdy(vUv.y)));
#else
    texel *= 0.75;
#endif
    vec4 reach = vec4(texel, -texel) * _PixelOffset;
    return 0.25 * (texture(_MainTex, vUv + reach.xy) + texture(_MainTex, vUv + reach.xw) +
                   texture(_MainTex, vUv + reach.zy) + texture(_MainTex, vUv + reach.zw));
}
#endif
