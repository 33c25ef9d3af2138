export const CATEGORIES_MAX = 2;

export const MAX_MENU_NAME_LENGTH = 160;
export const MAX_OPTION_NAME_LENGTH = 255;
export const MAX_CHOICE_NAME_LENGTH = 255;
export const MAX_GROUP_NAME_LENGTH = 150;
export const MAX_MART_GROUP_NAME_LENGTH = 30;

/** Height of the terms and conditions if it can't be measured. */
export const DEFAULT_TNC_WEBVIEW_HEIGHT = 35122;
