#version 330 core
// The dark line around a fighter, which keeps it apart from windows and screens.
out vec4 result;

void main()
{
    result = vec4(0.006, 0.004, 0.012, 1);
}
