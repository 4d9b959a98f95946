#version 330 core
#include "frame.glsl"
#include "grading.glsl"
in vec2 at;
flat in int shape;
in vec4 color;
out vec4 result;
uniform sampler2D image;
uniform int isOnPicture;

vec4 shown(vec4 texel)
{
    // Images hold colours of the screen, times their opacity.
    return vec4(linear(texel.rgb / max(texel.a, 0.001)) * texel.a, texel.a);
}

void main()
{
    if (shape == 0) result = color * pow(max(1.0 - dot(at, at), 0.0), 2.0);     // a soft dot
    else if (shape == 1) result = color * smoothstep(1.0, 0.3, abs(at.y));     // a ribbon
    else if (shape == 2) result = color * shown(texture(image, at));
    else if (shape == 3) result = color * shown(texture(image, at / vec2(textureSize(image, 0))));
    else if (shape == 4) result = color;
    else result = color * pow(0.5 - at.y * 0.5, 1.6);                          // gone at its upper edge
#ifdef PLAIN
    if (isOnPicture == 0) return;

    // The picture is finished already. What adds light covers nothing, and is graded as it is.
    float cover = result.a > 0.001 ? result.a : 1.0;
    result.rgb = max(graded(result.rgb / cover, vec2(0)), 0.0) * cover;
#endif
}
