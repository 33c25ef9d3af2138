import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {Complain} from './state/appeals';

/** The page from which a complaint was opened. The app doesn't use all of them: deep links may name the others. */
export const ComplainDetailSourceScreen = {
  COMPLAIN_ORDER_LIST: 'complaintOrderList',
  METRIC_COMPLAINED_ORDER: 'metricComplainedOrder',
  ORDER_DETAIL: 'orderDetail',
} as const;

export const ComplainDetailClickSource = {
  COMPLAIN_CASE: 'complainCase',
  COMPLAIN_ORDER_DETAIL_BUTTON: 'complaintOrderDetailButton',
  SEE_MORE_CLAIM_BUTTON: 'seeMoreClaimButton',
} as const;

export const ComplainDetailEventCategory = {APPEAL_BUTTON: 'appealButton', SEE_ORDER_DETAIL: 'seeOrderDetail'} as const;
type Category = (typeof ComplainDetailEventCategory)[keyof typeof ComplainDetailEventCategory];

const impress = (ec: string, c?: object) => customTrackEvent({ec, ea: EVENT_ACTION.impress, c});
const click = (ec: string, c?: object) => customTrackEvent({ec, ea: EVENT_ACTION.click, c});

// For the button on the order history that opens the list of complaints.
export const trackAppealOrderHistoryImpress = (appealableCase = 0) => impress('appealButton', {appealableCase});
export const trackAppealOrderHistoryPress = () => click('appealButton');

export const trackAppealComplainOrderListImpress = () => impress('complainOrderList');
export const trackAppealComplainItemPress = ({roamlyOrderId, appealedStatus}: Complain) =>
  click('complainCase', {orderId: roamlyOrderId, appealStatus: appealedStatus});

type Opening = {orderId?: string; sourceScreen?: string; clickSource?: string; appealStatus?: string | null};
export const trackAppealComplainDetailImpress = (opening: Opening) => impress('complainDetail', opening);
export const trackAppealComplainDetailPress = (category: Category, orderId: string) => click(category, {orderId});
