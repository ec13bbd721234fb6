// The last pass of post-processing. Simple grading is in the image already, so its keyword changes nothing here.

#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

uniform sampler2D _BloomTex;
uniform float _BloomIntensity;
uniform sampler2D _DoFMask;
uniform sampler2D _DoFBlur;

#ifdef FRAGMENT
void main() {
    vec4 image = texture(_MainTex, vUv);
#ifdef _DOF_ENABLED
    image.rgb = mix(image.rgb, texture(_DoFBlur, vUv).rgb, texture(_DoFMask, vUv).r);
#endif
#ifdef _BLOOM_ENABLED
    // Screened rather than added, so that what is bright already keeps its detail.
    image.rgb += min(texture(_BloomTex, vUv).rgb * _BloomIntensity, 1.0) * (1.0 - image.rgb);
#endif
#ifndef _IS_SCENE_CAMERA
    image.a = 1.0;
#endif
    fragColor = image;
}
#endif
