#version 330 core
// A rectangle of colour. A processor that draws has a quick way for shaders that only hand on what they get.
in vec4 bare;
out vec4 result;

void main()
{
    result = bare;
}
