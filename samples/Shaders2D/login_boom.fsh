// A ring bursts from the middle: percent 0 to 1.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float percent;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  float away = abs(length(v_texCoord - 0.5) - 0.5 * percent);
  float light = max(0.0, 1.0 - away * 8.0) * (1.0 - percent);
  gl_FragColor = vec4(color.rgb + light * color.a, color.a);
}
