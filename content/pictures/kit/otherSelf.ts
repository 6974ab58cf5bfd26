/** Tobrel, as she dreams of herself: whatever is warm on her is cold, and the other way round. */
export const otherSelfsColours = {
  violet: '#4A3A86',
  skin: '#E4D6F0',
  skinShade: '#BBA6D6',
  dusk: '#2A2350',
  apron: '#8F7FC0',
  apronShade: '#6C5C9E',
  rose: '#D34F7A',
  bone: '#F2E9FF',
} as const
