/*
 * Wraps the shared order list for support requests in what it needs: the topic ABOUT_ORDER and the
 * context that holds its filters. The screen itself only sets the header title and reports that it
 * was shown.
 */
import {useEffect, useLayoutEffect} from 'react';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';

import {ContactCSOrdersLayout} from '../../components/ContactCSOrdersLayout';
import {CSOrdersFilterContextProvider, CSOrderTopicContext} from '../../supportFilters';

const trackHelpOrderListImpress = () =>
  customTrackEvent({cd: 'helpOrdersList', ec: 'helpOrdersList', ea: EVENT_ACTION.impress});

/** Lets staff choose the order with which they need help. */
const ContactCSOrders: Screen = ({navigation}) => {
  // The flag affects only the title here.
  const hasSelfCancel = useFeatureFlagEnabled('dpq.omx-app.help-center-self-cancel.allowed-version');
  const title = hasSelfCancel ? t('supportCenter.newOrderTopic') : t('contactCSOrders.title');
  // Runs again if the flag changes the title, and before painting, so the header doesn't flash
  // another text.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);
  // The empty list limits the event to one per mount.
  useEffect(trackHelpOrderListImpress, []);
  return (
    <CSOrderTopicContext value="ABOUT_ORDER">
      <CSOrdersFilterContextProvider>
        <ContactCSOrdersLayout />
      </CSOrdersFilterContextProvider>
    </CSOrderTopicContext>
  );
};

export default ContactCSOrders;
