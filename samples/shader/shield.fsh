// A bubble of light with waves that run around its rim.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform float u_time;
uniform float u_strength;

void main() {
  vec2 p = v_texCoord * 2.0 - 1.0;
  float r = length(p), turn = atan(p.y, p.x);
  float rim = smoothstep(0.55, 0.93, r) * (1.0 - smoothstep(0.93, 1.0, r));
  float waves = 0.6 + 0.4 * sin(turn * 5.0 + u_time * 3.0) * sin(turn * 3.0 - u_time * 2.2);
  float glint = pow(max(0.0, dot(p, vec2(-0.5, -0.7))), 4.0) * (1.0 - smoothstep(0.9, 1.0, r));
  vec3 color = mix(vec3(0.1, 0.45, 1.0), vec3(0.6, 1.0, 1.0), rim * waves);
  gl_FragColor = vec4(color, (rim * waves + glint) * u_strength) * v_fragmentColor;
}
