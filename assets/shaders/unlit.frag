#version 330 core
#include "frame.glsl"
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
    vec4 color = surface;
    vec3 glow = emission.rgb;
    decorate(pattern, inside, side, halfSize, color, glow);
    result = vec4(color.rgb + glow, 1.0 - emission.w) * color.a;
}
