// Light over a picture.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_lighting;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb * u_lighting, color.a * clamp(u_lighting - 0.5, 0.0, 1.0));
}
