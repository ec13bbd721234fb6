// _LUT is a row of squares: red runs across each, green up, and blue from one square to the next.

#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

uniform sampler2D _LUT;

#ifdef FRAGMENT
void main() {
    vec4 image = texture(_MainTex, vUv);
    vec2 size = vec2(textureSize(_LUT, 0));
    vec3 cell = image.rgb * (size.y - 1.0);
    float square = floor(cell.b);
    vec2 lower = (cell.rg + vec2(square * size.y, 0.0) + 0.5) / size;
    vec2 upper = lower + vec2(size.y / size.x, 0.0);
    fragColor = vec4(mix(texture(_LUT, lower).rgb, texture(_LUT, upper).rgb, cell.b - square), image.a);
}
#endif
