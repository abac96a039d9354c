// The sky at home: its clouds swell slowly.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_time;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb * (1.0 + 0.12 * sin(0.6 * u_time + 6.0 * v_texCoord.y)), color.a);
}
