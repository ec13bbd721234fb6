// Vertex colours under the sun and the sky. Light is summed per vertex, which flat-shaded models cannot tell from
// per pixel and a software rasteriser can afford; only the shadow is looked up per pixel.

#include "common/Surface.glsl"

uniform vec3 _SunDirection;
uniform vec3 _SunColor;
uniform vec3 _SkyLight;
uniform vec3 _GroundLight;
// What lies on everything that grows, and how much of it.
uniform vec4 _SeasonColor;

VARYING vec4 vShaded;
VARYING vec3 vSunlight;

#if defined(_SHADOWS) && !defined(_NO_SHADOWS)
#define SHADOWED
uniform sampler2DShadow _ShadowMap;
uniform mat4 _WorldToShadow;
// A texel in world units, a texel in the map's units, and the shadow's strength.
uniform vec3 _ShadowParameters;
VARYING vec3 vShadow;
#endif

#ifdef _WORLD_SHADOWS
uniform sampler2D _WorldClouds;
uniform vec2 _WorldCloudsMainTiling;
uniform vec2 _WorldCloudsMainScrollSpeed;
uniform vec2 _WorldCloudsSecondaryTiling;
uniform vec2 _WorldCloudsSecondaryScrollSpeed;
VARYING vec4 vClouds;
#endif

#ifdef VERTEX

// The cofactor matrix keeps normals upright under uneven and mirroring scales.
vec3 WorldNormal() {
    mat3 m = mat3(objectToWorld);
    mat3 cofactors = mat3(cross(m[1], m[2]), cross(m[2], m[0]), cross(m[0], m[1]));
    return normalize(cofactors * normal) * sign(dot(m[0], cofactors[0]));
}

// Vivid colours that aren't blue are those of grass, leaves, sand and roofs. Ways and water stay as they are.
vec3 InSeason(vec3 surface, float up) {
    float warmest = max(surface.r, surface.g);
    float vivid = smoothstep(0.12, 0.3, warmest - min(min(surface.r, surface.g), surface.b)) * step(surface.b, warmest);
    return mix(surface, _SeasonColor.rgb, _SeasonColor.a * vivid * smoothstep(0.3, 0.75, up));
}

void main() {
    vec3 world = PlaceVertex();
    vec3 facing = WorldNormal();
    vec4 base = BaseColor();
    base.rgb = InSeason(base.rgb, facing.y);
    vec3 ambient = mix(_GroundLight, _SkyLight, facing.y * 0.5 + 0.5);
    vShaded = vec4(Desaturated(base.rgb * ambient + Emission()), base.a);
    vSunlight = Desaturated(base.rgb * _SunColor) * max(dot(facing, _SunDirection), 0.0);
#ifdef SHADOWED
    // Looking the shadow up a little off the surface keeps it from shading itself.
    vec3 lifted = world + (facing * 1.6 + _SunDirection) * _ShadowParameters.x;
    vShadow = (_WorldToShadow * vec4(lifted, 1.0)).xyz;
#endif
#ifdef _WORLD_SHADOWS
    vClouds = world.xzxz * vec4(_WorldCloudsMainTiling, _WorldCloudsSecondaryTiling) +
              _Time * vec4(_WorldCloudsMainScrollSpeed, _WorldCloudsSecondaryScrollSpeed);
#endif
}

#else

float SunVisibility() {
    float visibility = 1.0;
#ifdef SHADOWED
#ifdef _SOFT_SHADOWS
    vec3 offset = vec3(0.6, -0.6, 0.0) * _ShadowParameters.y;
    float lit = 0.25 * (texture(_ShadowMap, vShadow + offset.xxz) + texture(_ShadowMap, vShadow + offset.xyz) +
                        texture(_ShadowMap, vShadow + offset.yxz) + texture(_ShadowMap, vShadow + offset.yyz));
#else
    float lit = texture(_ShadowMap, vShadow);
#endif
    vec3 fromCenter = abs(vShadow - 0.5);
    float insideMap = clamp((0.5 - max(fromCenter.x, max(fromCenter.y, fromCenter.z))) * 40.0, 0.0, 1.0);
    visibility -= (1.0 - lit) * insideMap * _ShadowParameters.z;
#endif
#ifdef _WORLD_SHADOWS
    visibility *= max(texture(_WorldClouds, vClouds.xy).r, texture(_WorldClouds, vClouds.zw).r);
#endif
    return visibility;
}

void main() {
    FinishFragment(vec4(vShaded.rgb + vSunlight * SunVisibility(), vShaded.a));
}

#endif
