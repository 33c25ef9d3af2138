import type {IncomingMessage} from './orderEvent';

// A message is told apart by the keys of its data alone, and may be of several kinds. Values are texts, so that a flag
// sent as "false" is there too.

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
/** Opens a page of the app. */
export const isDeeplinkNotification = has('url');
/** Is shown while the app is in front, too. */
export const isForceShowNotification = says('forceShowNotification', 'true');
/** The shop was closed until somebody opens it by hand. */
export const isForcedCloseNotification = has('isForceClosedInfinitely');
export const isManualOpenNotification = has('isManualOpened');
export const isLoanNotification = says('eventType', 'loan_processed');
export const isReloadConfigNotification = has('isForceReloadConfig');
export const isSalesforceChatNotification = has('conversation_id');
