import type {SupportChat} from '@/shared/support/supportChat';
import type {RootState} from '@/store/types';

import {getPreChatData} from '../../preChat';

export type ChatParams = SupportChat & {
  /** By default the form before the conversation. */
  url?: string;
  /** True for the page after the conversation. */
  postChat?: boolean;
};

/** Deep links can pass a text instead of a record. */
export const recordOrNone = <Value extends object>(value?: Value) => (typeof value === 'object' ? value : undefined);

/** Returns the data that the agent sees at the start, as JSON. */
export function selectPreChatData(
  state: RootState,
  {restaurant, order, useCase = 'GENERAL_INQUIRY', preChatData}: ChatParams,
) {
  const shop = recordOrNone(restaurant);
  // The store has newer billing data, but only for the managed shop.
  const isManaged = !shop || shop.id === state.restaurant.value?.id;
  return getPreChatData({
    restaurant: shop,
    order: recordOrNone(order),
    useCase,
    preChatData,
    user: state.userSettings.value,
    billingInfo: (isManaged ? state.billingInfo.value : undefined) ?? shop?.billingInfo,
    inDebt: (shop?.gpSummary?.outstandingBalance ?? 0) > 0,
  });
}
