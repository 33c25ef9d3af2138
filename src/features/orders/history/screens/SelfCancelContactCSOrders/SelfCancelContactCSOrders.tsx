/*
 * Shows the list of orders for support, set up for cancelling an order. The topic and the first
 * values of both filters reach the list through contexts, as the layout gets no props.
 */
import {useEffect} from 'react';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {ContactCSOrdersLayout} from '../../components/ContactCSOrdersLayout';
import {CSOrdersFilterContextProvider, CSOrderTopicContext, sinceYesterday} from '../../supportFilters';
import type {CSOrderStatus} from '../../supportOrders';

const trackHelpCancelOrderListImpress = () =>
  customTrackEvent({cd: 'helpCancelOrdersList', ec: 'helpCancelOrdersList', ea: EVENT_ACTION.impress});

const ongoing: CSOrderStatus[] = ['Ongoing'];

/** The help centre's list from which staff choose an order to cancel. */
const SelfCancelContactCSOrders: Screen = () => {
  // The empty dependency list sends the event once per mount, not on each render.
  useEffect(trackHelpCancelOrderListImpress, []);
  // Both initial values count only on the first render, because the provider keeps them in state.
  // Later renders compute `sinceYesterday()` again, but the filter keeps its current range.
  return (
    <CSOrderTopicContext value="CANCEL_ORDER">
      <CSOrdersFilterContextProvider initialOrderStatuses={ongoing} initialDateRange={sinceYesterday()}>
        <ContactCSOrdersLayout />
      </CSOrdersFilterContextProvider>
    </CSOrderTopicContext>
  );
};

export default SelfCancelContactCSOrders;
