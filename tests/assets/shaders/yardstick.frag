#version 330 core
// Costs the same for ever, so that a machine's pictures can be measured by it.
in vec2 at;
out vec4 result;

void main()
{
    vec3 color = vec3(at, 0.5);
    for (int i = 0; i < 8; i++) color = fract(color.zxy * 1.7 + sqrt(color * color.yzx + 0.1));
    result = vec4(color, 1);
}
