#version 330 core
#include "lit.glsl"
