import type {IncomingMessage} from './orderEvent';

// The keys of its data say of which kind a message is. It can be of several kinds. For most kinds the key alone counts,
// even with the text "false" as its value.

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
/** The platform has closed the shop until staff open it by hand. */
export const isForcedCloseNotification = has('isForceClosedInfinitely');
export const isManualOpenNotification = has('isManualOpened');
export const isLoanNotification = says('eventType', 'loan_processed');
export const isReloadConfigNotification = has('isForceReloadConfig');
export const isSalesforceChatNotification = has('conversation_id');
