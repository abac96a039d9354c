// Cuts the painted spots off where they grow faint, so that near ones flow together, and gives them a rim.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_highlight;

void main() {
  vec3 paint = texture2D(u_texture, v_texCoord).rgb;
  float field = max(paint.r, max(paint.g, paint.b));
  float body = smoothstep(0.38, 0.44, field);
  float glow = smoothstep(0.08, 0.4, field) * 0.35;
  vec3 color = mix(vec3(0.45, 0.8, 1.0), vec3(1.0), smoothstep(0.42, 0.75, field));
  float light = max(body, glow) * u_highlight;
  gl_FragColor = vec4(color * light, light) * v_fragmentColor;
}
