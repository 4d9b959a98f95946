#version 330 core
in vec2 at;
flat in int shape;
in vec4 color;
out vec4 result;
uniform sampler2D image;

void main()
{
    if (shape == 0) result = color * pow(max(1.0 - dot(at, at), 0.0), 2.0);     // a soft dot
    else if (shape == 1) result = color * smoothstep(1.0, 0.3, abs(at.y));     // a ribbon
    else if (shape == 2) result = color * texture(image, at);
    else result = color;
}
