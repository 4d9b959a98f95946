#version 330 core
// Darkens the scene by the softened occlusion.
in vec2 at;
out vec4 result;
uniform sampler2D occlusion;
uniform vec2 texel;
uniform vec4 shade;         // what is left where it is darkest

void main()
{
    float light = 0.0;
    for (int x = -1; x <= 2; x++)
        for (int y = -1; y <= 2; y++)
            light += texture(occlusion, at + (vec2(x, y) - 0.5) * texel).r;
    result = vec4(mix(shade.rgb, vec3(1), light / 16.0), 1);
}
