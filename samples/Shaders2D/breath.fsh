// Glows and fades, over and over.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_time;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb * (1.15 + 0.25 * sin(u_time * 3.0)), color.a);
}
