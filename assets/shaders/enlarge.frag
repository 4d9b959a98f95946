#version 330 core
in vec2 at;
out vec4 result;
uniform sampler2D source;

void main()
{
    result = texture(source, at);
}
