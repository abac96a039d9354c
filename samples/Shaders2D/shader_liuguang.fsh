// A band of light sweeps across: offset 0 to 2.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float factor;  // brightness
uniform float width;
uniform float offset;
uniform float jiaodu;  // of the band, in degrees

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  float angle = radians(jiaodu);
  float along = (v_texCoord.x * cos(angle) + v_texCoord.y * sin(angle)) / (abs(cos(angle)) + abs(sin(angle)));
  float light = max(0.0, 1.0 - abs(along - offset + 0.5) / (0.5 * width));
  gl_FragColor = vec4(color.rgb * (1.0 + factor * light), color.a);
}
