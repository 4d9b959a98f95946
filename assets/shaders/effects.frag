#version 330 core
#include "frame.glsl"
#ifdef SHARP
#include "grading.glsl"
#include "depths.glsl"
#endif
in vec2 at;
flat in int shape;
in vec4 color;
out vec4 result;
uniform sampler2D image;

vec4 shown(vec4 texel)
{
    // Images hold colours of the screen, times their opacity.
    vec3 onScreen = texel.rgb / max(texel.a, 0.001);
#ifdef PLAIN
    return vec4(quickLinear(onScreen) * texel.a, texel.a);
#else
    return vec4(linear(onScreen) * texel.a, texel.a);
#endif
}

void main()
{
    if (shape == 0) result = color * pow(max(1.0 - dot(at, at), 0.0), 2.0);     // a soft dot
    else if (shape == 1) result = color * (1.0 - smoothstep(0.3, 1.0, abs(at.y)));     // a ribbon
    else if (shape <= 3) result = color * shown(texture(image, shape == 2 ? at : at / vec2(textureSize(image, 0))));
    else if (shape == 4) result = color;
    else result = color * pow(max(0.5 - at.y * 0.5, 0.0), 1.6);                // gone at its upper edge
#ifdef SHARP
    // The picture is finished already. What adds light covers nothing, and is graded as it is.
    float cover = result.a > 0.001 ? result.a : 1.0;
    result.rgb = max(graded(result.rgb / cover, vec2(0)), 0.0) * cover;
    result *= beforeScene();
#endif
}
