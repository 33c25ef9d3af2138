/*
 * Shows the sheet in which staff choose what they need help with. The parent owns `visible`. Each
 * press runs through `row`, which tracks the topic, opens its target and then asks the parent to
 * close the sheet.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useRestaurant} from '@/store/useRestaurant';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';

import {trackHelpAssistantClick, trackSupportCenterHomeImpress} from '../supportCenterTracker';
import {SupportList} from './SupportList';

type Props = {visible: boolean; onDismiss: () => void};

/** Topics about an order open a list to choose the order. The others open the chat with support. */
export function SelectHelpTopicBottomSheet({visible, onDismiss}: Props) {
  const restaurant = useRestaurant();
  // The flag adds the topic for cancelling, and also changes the texts of the other two topics.
  const hasCancelTopic = useFeatureFlagEnabled('dpq.omx-app.help-center-self-cancel.allowed-version');
  useEffect(() => {
    // The sheet may be mounted long before it is shown, so the impression depends on `visible`:
    // one for each opening.
    if (visible) trackSupportCenterHomeImpress('helpAssistant');
  }, [visible]);

  const row = (name: string, text: string, open: () => void) => ({
    name,
    text,
    onPress: () => {
      trackHelpAssistantClick(name);
      open();
      onDismiss();
    },
  });
  // Built even if the flag is off. `hidden` then keeps it out of the list.
  const cancelTopic = row('helpCancelOrderButton', t('supportCenter.cancelOrderTopic'), () =>
    navigate('selfCancelContactCSOrders'),
  );
  const orderTopic = row(
    'helpOrderButton',
    t(hasCancelTopic ? 'supportCenter.newOrderTopic' : 'supportCenter.orderTopic'),
    () => navigate('contactCSOrders'),
  );
  const otherTopic = row(
    'helpOtherButton',
    t(hasCancelTopic ? 'supportCenter.newOtherTopic' : 'supportCenter.otherTopic'),
    () => startSalesforceChat({useCase: 'GENERAL_INQUIRY', restaurant}),
  );
  return (
    <ModalBottomSheet
      childrenContainerStyle={styles.rows}
      onDismiss={onDismiss}
      title={t('supportCenter.selectHelpTopic')}
      visible={visible}
    >
      <SupportList rows={[{...cancelTopic, hidden: !hasCancelTopic}, orderTopic, otherTopic]} />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({rows: {paddingHorizontal: 0}});
