#version 330 core
// Two triangles that cover the whole picture. A processor that draws has a quick way for what is so plainly a rectangle.
out vec2 at;

void main()
{
    at = vec2(gl_VertexID % 3 > 0 && gl_VertexID != 5, gl_VertexID == 2 || gl_VertexID > 3);
    gl_Position = vec4(at * 2.0 - 1.0, 0, 1);
}
