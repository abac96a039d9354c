// Brighter as a whole (tag 1), or in a band that crosses it.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float tag, factor, width, offset;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  float lit = tag < 1.5 ? 1.0 : step(abs(v_texCoord.x + v_texCoord.y - offset), width / 2.0);
  gl_FragColor = vec4(color.rgb * mix(1.0, factor, lit), color.a);
}
