#version 330 core
// Benchmarks divide their times by the time that this picture takes, so that their results don't depend on the machine. Don't change the
// picture, or new results can't be compared with old ones.
in vec2 at;
out vec4 result;

void main()
{
    vec3 color = vec3(at, 0.5);
    for (int i = 0; i < 8; i++) color = fract(color.zxy * 1.7 + sqrt(color * color.yzx + 0.1));
    result = vec4(color, 1);
}
