/** Operations that will announcement inbox, unread count, read marks, announcement popups, categories. */
export const actionsAnnouncement = {};
