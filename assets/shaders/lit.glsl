// A surface in the light of the scene.
#include "frame.glsl"
#include "lighting.glsl"
#include "patterns.glsl"

in vec3 place;
in vec3 facing;
flat in vec4 surface;
flat in vec4 emission;     // w: how much it adds to what is behind it, instead of covering it
in vec3 inside;
in vec3 side;
flat in vec3 halfSize;
flat in int pattern;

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

#ifdef FIGURE
    vec3 lit = color.rgb * (0.25 * illumination(place, normal) + portraitLight(normal));
    lit += rimLight(normal, toEye) * rimColor(color.rgb);
#else
    vec3 lit = color.rgb * levelColor.rgb * illumination(place, normal);
    lit += quickLinear(upwardColor.rgb) * max(normal.y, 0.0) * 0.5;
#ifndef PLAIN
    lit += edgeLight(place, normal, toEye) * (color.rgb * 0.6 + 0.2);
#endif
#endif
    result = vec4(throughAir(lit + glow, place), 1.0 - emission.w) * color.a;
}
