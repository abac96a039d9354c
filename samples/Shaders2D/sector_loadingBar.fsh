// The share of the picture that has come, clockwise from the top; the rest as faint as it is told.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float percent;
uniform float opacity;
uniform float opacitylost;

void main() {
  vec2 p = v_texCoord - 0.5;
  float turn = atan(p.x, -p.y) / 6.2831853;
  float share = turn < 0.0 ? turn + 1.0 : turn;
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb, color.a * (share <= percent ? opacity : opacitylost));
}
