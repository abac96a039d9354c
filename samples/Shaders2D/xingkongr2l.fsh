// Stars that drift from right to left.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform vec2 resolution;
uniform float u_time;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  vec2 cell = floor((v_texCoord + vec2(u_time * 0.02, 0.0)) * resolution / 12.0);
  float star = step(0.985, fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453));
  gl_FragColor = vec4(color.rgb + star * color.a, color.a);
}
