#version 330 core
#include "grading.glsl"
in vec2 at;
out vec4 result;
uniform sampler2D scene;
uniform sampler2D shine;

void main()
{
#ifdef PLAIN
    result = vec4(graded(texelFetch(scene, ivec2(gl_FragCoord.xy), 0).rgb, at - 0.5), 1);
#else
    vec3 color = graded(texture(scene, at).rgb + texture(shine, at).rgb * amounts.x, at - 0.5);

    // A grain too fine to see, against bands in the dark.
    color += (fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) - 0.5) / 255.0;
    result = vec4(color, 1);
#endif
}
