// A model of up to 60 bones, grown by a share of its size.
attribute vec4 a_position;
attribute vec3 a_normal;
attribute float a_blendIndex;
uniform mat4 u_matrix;
uniform vec4 u_matrixPalette[180];
uniform float OutlineWidth;
uniform float u_extent;

void main() {
  int first = 3 * int(a_blendIndex + 0.5);
  vec4 across = u_matrixPalette[first], up = u_matrixPalette[first + 1];
  vec2 at = vec2(dot(across, a_position), dot(up, a_position));
  vec2 away = vec2(dot(across.xyz, a_normal), dot(up.xyz, a_normal)) / max(length(across.xyz), 0.0001);
  gl_Position = u_matrix * vec4(at + away * OutlineWidth * u_extent, 0.0, 1.0);
}
