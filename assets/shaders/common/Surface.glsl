// The switchable features that Lit and Unlit share. docs/rendering.md lists them.

#include "common/Transform.glsl"
#include "common/Mesh.glsl"
#include "common/Fog.glsl"
#include "common/Noise.glsl"

#pragma default _Color 1 1 1 1
#pragma default _TintColor 1 1 1 1
#pragma default _TintMul 1
#pragma default _TrafficColor 1 1 1 1
#pragma default _EmissiveTint 1 1 1 1
#pragma default _Reflectivity 0.4

uniform float _Time;
uniform vec4 _Color;
uniform vec4 _TintColor;
uniform float _TintMul;
uniform vec4 _TrafficColor;
uniform vec4 _EmissiveTint;
uniform float _EmissiveIntensity;
uniform float _DesaturationAmount;
uniform float _DissolveSlider;
uniform float _RevealIntensity;
uniform float _ScrollX;
uniform float _ScrollY;
uniform float _Reflectivity;
uniform vec4 _ObjectMovement;
uniform float _ObjectMovementIntensity;
uniform sampler2D _MainTex;
uniform sampler2D _PlanarReflectionTexture;

#if defined(_MIRROR) && defined(_PLANAR_REFLECTIONS)
#define MIRRORED
VARYING vec3 vScreen;
#endif
#ifdef _TEXTURED
VARYING vec2 vUv;
#endif
#if defined(_DISSOLVE) || defined(_REVEAL) || defined(_SCROLL)
#define NEEDS_WORLD
VARYING vec3 vWorld;
#endif

#ifdef VERTEX

// Places the vertex and feeds the features; returns its world position.
vec3 PlaceVertex() {
    vec3 world = ObjectToWorld(position);
    // What is being carried leans back from its movement, the more the higher up.
    world -= _ObjectMovement.xyz * _ObjectMovementIntensity * max(world.y - objectToWorld[3].y, 0.0);
    gl_Position = WorldToClip(world);
    PassFog(world);
#ifdef _IN_FRONT
    // The nearest tenth of the depth range, so that its own parts still hide each other.
    gl_Position.z = 0.1 * gl_Position.z - 0.9 * gl_Position.w;
#endif
#ifdef MIRRORED
    vScreen = gl_Position.xyw;
#endif
#ifdef _TEXTURED
    vUv = uv + vec2(_ScrollX, _ScrollY) * _Time;
#endif
#ifdef NEEDS_WORLD
    vWorld = world;
#endif
    return world;
}

vec4 BaseColor() {
    vec4 base = color * _Color * _TintColor;
    base.rgb *= mix(vec3(1.0), _TrafficColor.rgb, paintAndGlow.x) * _TintMul;
    return base;
}

// Light adds up, so what reaches a vertex can be greyed there.
vec3 Desaturated(vec3 light) {
    return mix(light, vec3(dot(light, vec3(0.299, 0.587, 0.114))), _DesaturationAmount);
}

vec3 Emission() {
    return color.rgb * _EmissiveTint.rgb * _EmissiveIntensity * paintAndGlow.y;
}

#else

out vec4 fragColor;

vec4 Dissolve(vec4 surface) {
#ifdef _DISSOLVE
    const float edgeWidth = 0.06;
    float noise = Noise(vWorld.xz * 3.0 + vWorld.y * vec2(2.3, -3.1));
#ifdef _INVERT
    float margin = _DissolveSlider * (1.0 + edgeWidth) - noise;
#else
    float margin = noise + edgeWidth - _DissolveSlider * (1.0 + edgeWidth);
#endif
    if (margin <= 0.0)
        discard;
    surface.rgb = mix(_EmissiveTint.rgb, surface.rgb, smoothstep(0.0, edgeWidth, margin));
#endif
    return surface;
}

void FinishFragment(vec4 surface) {
#ifdef _TEXTURED
    surface *= texture(_MainTex, vUv);
#endif
#ifdef MIRRORED
    vec3 reflection = texture(_PlanarReflectionTexture, vScreen.xy / vScreen.z * 0.5 + 0.5).rgb;
    surface.rgb = mix(surface.rgb, reflection, _Reflectivity);
#endif
#ifdef _SCROLL
    float band = abs(fract(vWorld.y * 0.8 - _Time * 0.7) - 0.5);
    surface.rgb += 0.22 * (1.0 - smoothstep(0.0, 0.2, band));
#endif
#ifdef _REVEAL
    float patches = Noise(vWorld.xz * 0.15);
    surface.a *= smoothstep(0.0, 0.5, patches + 0.5 - _RevealIntensity * 1.5);
#endif
    surface = Dissolve(surface);
    fragColor = vec4(ApplyFog(surface.rgb), surface.a);
}

#endif
