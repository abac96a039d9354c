// A rigid model, grown by a share of its size.
attribute vec4 a_position;
attribute vec3 a_normal;
uniform mat4 u_matrix;
uniform vec4 u_matrixPalette[3];
uniform float OutlineWidth;
uniform float u_extent;

void main() {
  vec4 across = u_matrixPalette[0], up = u_matrixPalette[1];
  vec2 at = vec2(dot(across, a_position), dot(up, a_position));
  vec2 away = vec2(dot(across.xyz, a_normal), dot(up.xyz, a_normal)) / max(length(across.xyz), 0.0001);
  gl_Position = u_matrix * vec4(at + away * OutlineWidth * u_extent, 0.0, 1.0);
}
