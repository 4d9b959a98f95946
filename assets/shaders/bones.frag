#version 330 core
// Seen through the flesh around it, and through nothing else.
#include "frame.glsl"
flat in vec4 surface;
out vec4 result;

void main()
{
    gl_FragDepth = gl_FragCoord.z - 0.03 * gl_FragCoord.w * gl_FragCoord.w;    // a quarter of a unit nearer
    result = surface;
}
