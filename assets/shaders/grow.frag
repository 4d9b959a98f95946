#version 330 core
// Twice the size, softened; added to what is there.
in vec2 at;
out vec4 result;
uniform sampler2D source;
uniform vec2 texel;

void main()
{
    vec3 sum = vec3(0);
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
            sum += texture(source, at + vec2(x, y) * texel).rgb * float((2 - abs(x)) * (2 - abs(y)));
    result = vec4(sum / 16.0, 1);
}
