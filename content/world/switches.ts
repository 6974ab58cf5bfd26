/** Switches of the world's own; maps, events and sketches name them. Below 300 they belong to code. */
export const switches = {
  /** The lever's planks over the brambles. */
  yardBridge: 300,
  /** The lid lies on the well until Zozuz has joined. */
  wellLid: 301,
  /** Granny has read, and stopped. */
  eveningBegan: 302,
  zozuzJoined: 40,
} as const
