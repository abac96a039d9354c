// Flickers like a bad signal.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_time;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  float line = fract(sin(floor(v_texCoord.y * 40.0) + floor(u_time * 12.0) * 7.3) * 43758.5);
  gl_FragColor = color * (0.75 + 0.25 * step(0.2, line));
}
