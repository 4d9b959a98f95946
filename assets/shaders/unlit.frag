#version 330 core
#include "frame.glsl"
#include "patterns.glsl"

in vec3 place;
in vec3 facing;
in vec4 surface;
in vec3 emission;
in vec3 inside;
in vec3 side;
flat in vec3 halfSize;
flat in int pattern;

out vec4 result;

void main()
{
    vec3 color = surface.rgb;
    vec3 glow = emission;
    decorate(pattern, inside, side, halfSize, color, glow);
    result = vec4(color + glow, 1.0) * surface.a;
}
