#version 330 core
#include "frame.glsl"
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 mark;      // place on the image, or across the shape; which shape; 1 to add light, 0 to cover
layout(location = 2) in vec4 tint;
out vec2 at;
flat out int shape;
out vec4 color;

void main()
{
    at = mark.xy;
    shape = int(mark.z + 0.5);
    color = vec4(linear(tint.rgb) * tint.a, tint.a * (1.0 - mark.w));
    gl_Position = viewProjection * vec4(position, 1);
}
