import type {IncomingMessage} from './orderEvent';

// Each kind of push message has a key in its data. For most kinds, the value doesn't matter: even the text "false"
// counts. A message can be of several kinds.

type Kind = (message: IncomingMessage) => boolean;

const has =
  (key: string): Kind =>
  ({data}) =>
    Boolean(data?.[key]);

const says =
  (key: string, value: string): Kind =>
  ({data}) =>
    data?.[key] === value;

export const isOrderNotification = has('orderId');
export const isAnnouncementNotification = has('announcementId');
export const isInboxNotification = has('inboxMessageId');
/** A press on the notification opens a page of the app. */
export const isDeeplinkNotification = has('url');
/** The notification is also shown while the app is in front. */
export const isForceShowNotification = says('forceShowNotification', 'true');
/** The platform has closed the shop until staff open it by hand. */
export const isForcedCloseNotification = has('isForceClosedInfinitely');
/** Staff have opened the shop by hand. */
export const isManualOpenNotification = has('isManualOpened');
export const isLoanNotification = says('eventType', 'loan_processed');
export const isReloadConfigNotification = has('isForceReloadConfig');
export const isSalesforceChatNotification = has('conversation_id');
