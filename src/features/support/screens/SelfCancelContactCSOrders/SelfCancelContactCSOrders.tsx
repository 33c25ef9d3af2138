/*
 * Reuses the order list of the order history for cancellations, by wrapping it in two contexts.
 * One sets the topic to cancelling, the other starts the filter with ongoing orders. The screen
 * itself only reports that it was opened.
 */
import {useEffect} from 'react';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {ContactCSOrdersLayout} from '@/features/order-history/components/ContactCSOrdersLayout';
import {CSOrdersFilterContextProvider, CSOrderTopicContext} from '@/features/order-history/supportFilters';
import type {CSOrderStatus} from '@/features/order-history/supportOrders';
import type {Screen} from '@/navigation/screen';

const trackHelpCancelOrderListImpress = () =>
  customTrackEvent({cd: 'helpCancelOrdersList', ec: 'helpCancelOrdersList', ea: EVENT_ACTION.impress});

/**
 * Kept outside the component so that each render passes the same array to the filter provider.
 */
const ongoing: CSOrderStatus[] = ['Ongoing'];

/** Staff choose the order that they want to cancel. */
const SelfCancelContactCSOrders: Screen = () => {
  // The empty list limits this to one report per mount, however often the screen renders.
  useEffect(trackHelpCancelOrderListImpress, []);
  return (
    <CSOrderTopicContext value="CANCEL_ORDER">
      <CSOrdersFilterContextProvider initialOrderStatuses={ongoing}>
        <ContactCSOrdersLayout />
      </CSOrdersFilterContextProvider>
    </CSOrderTopicContext>
  );
};

export default SelfCancelContactCSOrders;
