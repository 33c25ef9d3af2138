/** What floating things leave free for the bar at the bottom of the home screen, and the gap that they keep above it. */
export const TABBAR_HEIGHT = 60;
export const TABBAR_SPACE = 32;
