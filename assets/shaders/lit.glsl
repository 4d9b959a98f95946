// A surface in the light of the scene.
#include "frame.glsl"
#include "lighting.glsl"
#include "edges.glsl"
#include "patterns.glsl"

in vec3 place;
in vec3 facing;
flat in vec4 surface;
flat in vec4 emission;     // w: how much it adds to what is behind it, instead of covering it
in vec3 inside;
in vec3 side;
flat in vec3 halfSize;
flat in int pattern;
#ifdef PLAIN
in vec3 roomLight;
in vec3 light;
in vec4 air;
in vec3 unpatterned;
#endif

out vec4 result;

void main()
{
    vec3 normal = normalize(facing);
    vec3 toEye = normalize(eye.xyz - place);
    vec4 color = surface;
    vec3 glow = emission.rgb;
    decorate(pattern, inside, side, halfSize, color, glow);

#ifdef POSTER
    glow += color.rgb * linear(posterColor.rgb);
#endif

#if defined(FIGURE)
#ifndef PLAIN
    vec3 roomLight = illumination(place, normal);
#endif
    vec3 lit = color.rgb * (0.25 * roomLight + portraitLight(normal));
    lit += rimLight(normal, toEye) * rimColor(color.rgb);
#ifdef PLAIN
    lit *= 1.12;    // Softening the edges takes as much from a small figure.
#endif
    vec3 seen = throughAir(lit + glow, place);
#elif defined(PLAIN)
#if PATTERN == 0 && !defined(IMAGE) && !defined(POSTER)
    vec3 seen = unpatterned;
#else
    vec3 seen = color.rgb * light + glow * air.w + air.rgb;
#endif
#else
    vec3 lit = color.rgb * levelColor.rgb * illumination(place, normal);
    lit += quickLinear(upwardColor.rgb) * max(normal.y, 0.0) * 0.5;
    lit += edgeLight(place, normal, toEye) * (color.rgb * 0.6 + 0.2);
    vec3 seen = throughAir(lit + glow, place);
#endif
    result = vec4(seen, 1.0 - emission.w) * color.a;
}
