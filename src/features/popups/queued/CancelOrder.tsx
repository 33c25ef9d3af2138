/*
 * Shows a popup with the number of cancelled orders, which it reads from the popup state together
 * with the shops concerned and the start time. The link hands these shops and this time to
 * openCancelled and then closes the popup; the close button and the back button just close it.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {openCancelled} from '@/shared/alerts/cancelledOrders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppIcon} from '@/ui/AppIcon';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Red, Space} from '@/ui/tokens';

/** Tells staff how many orders were cancelled, and opens them. */
export default function CancelOrder() {
  const dispatch = useAppDispatch();
  const {count: orders, businessIds, since} = useAppSelector(({popup}) => popup.cancelledOrders);
  const close = () => dispatch(actionsPopup.close());
  // Uses the shops and the time from the last render, so closing the popup afterwards can't change
  // what is opened.
  const view = () => {
    dispatch(openCancelled(businessIds, since));
    close();
  };
  return (
    <AppModal isVisible onBackButtonPress={close}>
      <View style={styles.content}>
        <AppText fontWeight="Bold" fontSize="S16" color={Red[600]} role="heading" style={styles.title}>
          {t('order.total_canceled_order', {orders})}
        </AppText>
        <AppText fontWeight="Bold" role="link" onPress={view} style={styles.view} testID="cancelOrder_view">
          {t('order.canceled_view')}
        </AppText>
      </View>
      <AppIcon
        accessibilityLabel={t('common.close')}
        icon={<Icon name="CloseCircle" width={24} height={24} color={Gray[400]} />}
        onPress={close}
        style={styles.close}
        testID="cancelOrder_close"
      />
    </AppModal>
  );
}

/**
 * The close button is positioned absolutely and takes no room in the layout, so the title's right
 * margin keeps long text from running under it.
 */
const styles = StyleSheet.create({
  content: {gap: Space.S8, padding: Space.S8},
  title: {marginRight: Space.S32},
  view: {alignSelf: 'flex-end', padding: Space.S8},
  close: {position: 'absolute', top: 0, right: 0, padding: 10},
});
