// A rim around whatever is opaque.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform vec3 u_outlineColor;
uniform float u_radius;
uniform float u_threshold;

void main() {
  float around = 0.0;
  for (int i = 0; i < 12; ++i) {
    float turn = float(i) * 0.5236;
    around += texture2D(u_texture, v_texCoord + vec2(cos(turn), sin(turn)) * u_radius).a;
  }
  gl_FragColor = vec4(u_outlineColor, clamp(around / u_threshold, 0.0, 1.0) * v_fragmentColor.a);
}
