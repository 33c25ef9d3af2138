export const TABBAR_HEIGHT = 60;

/** Free space above the home's tab bar, for notices and at the end of lists. */
export const TABBAR_SPACE = 32;
