/*
 * Shows a popup with a picture, a message and two buttons. Both buttons and a press on the
 * backdrop close it through the store, and the start button then goes to the onboarding. Putting
 * it off stores nothing here, so this component doesn't decide whether the invitation comes back.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';

import {OpenDeliverySoon} from '../OpenDeliverySoon';

/** Invites a new shop to start the onboarding before delivery opens in its area. */
export default function ExpansionPopup() {
  const dispatch = useAppDispatch();
  const close = () => dispatch(actionsPopup.close());
  // Closes first, as the popup is driven by the store and navigating alone wouldn't remove it from
  // above the onboarding page.
  const start = () => {
    close();
    navigate('onboarding');
  };
  return (
    <AppModal isVisible onBackdropPress={close}>
      <View style={styles.content}>
        <OpenDeliverySoon />
        <Message title={t('onboarding.expansionPopup.title')} text={t('onboarding.expansionPopup.description')} />
        <AppButton
          numberOfLines={2}
          width="90%"
          text={t('onboarding.expansionPopup.openDelivery')}
          onPress={start}
          testID="expansionPopup_start"
        />
        <AppButton
          mode="flat"
          width="90%"
          text={t('onboarding.expansionPopup.later')}
          onPress={close}
          testID="expansionPopup_later"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S12, paddingVertical: Space.S8}});
