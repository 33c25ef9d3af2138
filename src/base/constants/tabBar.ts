/** Height of the bar at the bottom of the home screen. */
export const TABBAR_HEIGHT = 60;

/** Free space above the bar, for notices and at the end of lists. */
export const TABBAR_SPACE = 32;
