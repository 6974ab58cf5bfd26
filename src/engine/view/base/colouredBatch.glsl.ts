/** Both colours come with the corners of each quad, so differently coloured sprites are drawn together. */
export const blendBit = {
  name: 'blend-colour-bit',
  vertex: {
    header: /* glsl */ `
      in vec4 aBlend;
      in vec4 aTone;
      out vec4 vBlend;
      out vec4 vTone;
    `,
    main: /* glsl */ `
      vBlend = aBlend;
      vTone = aTone;
    `,
  },
  fragment: {
    header: /* glsl */ `
      in vec4 vBlend;
      in vec4 vTone;
    `,
    // Colours are multiplied by alpha here.
    main: /* glsl */ `
      float grey = dot(outColor.rgb, vec3(0.299, 0.587, 0.114));
      vec3 toned = mix(outColor.rgb, vec3(grey), vTone.a) + vTone.rgb * outColor.a;
      toned = clamp(toned, vec3(0.0), vec3(outColor.a));
      outColor.rgb = mix(toned, vBlend.rgb * outColor.a, vBlend.a);
    `,
  },
}
