/*
 * Shows the slip if the order has a picture URL, and lets staff enlarge it or save it to the
 * gallery. `SlipPayment` holds the open state: a press on the picture opens `Viewer`, which
 * reports back through `onClose`. Saving runs on its own in `SaveButton` and doesn't touch that
 * state.
 */
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {useToggle} from '@/base/useToggle';
import {gallery} from '@/device/gallery';
import {t} from '@/i18n/i18n';
import {isCooking} from '@/shared/orders/orderEnd';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {Backdrop} from '@/ui/Backdrop';
import {DownloadIcon} from '@/ui/DownloadIcon';
import {Icon} from '@/ui/Icon';
import {OverApp} from '@/ui/OverApp';
import {actionsToast} from '@/ui/operations/toast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** Staff have to read the slip to check it, so it is large until the transfer is confirmed. */
const UNCHECKED_HEIGHT = 500;
/**
 * Also the height of a slip that was never confirmed, once the order no longer counts as cooking.
 */
const CHECKED_HEIGHT = 100;

/** The payment slip with which the customer proves a bank transfer. */
export function SlipPayment() {
  const {bankTransfer, bankTransferConfirmTime, orderStatus} = useOpenOrder();
  // One function both opens and closes the viewer, so `onClose` may be called only while the
  // viewer is open. Otherwise it would open it.
  const [isOpen, toggle] = useToggle();
  const url = bankTransfer?.temporarySlipImageURL;
  // Also narrows `url` to a string, which `SaveButton` and `Viewer` require.
  if (!url) return null;
  // Both conditions have to hold. A cooking order without a confirmation time gets the tip and a
  // height of 500. As soon as the time is set, the tip goes and the height drops to 100.
  const isUnchecked = !bankTransferConfirmTime && isCooking(orderStatus);
  return (
    <View style={styles.section} testID="orderDetail_slip">
      <View style={styles.row}>
        <AppText fontWeight="Medium" fontSize="S16" style={styles.title}>
          {t('order.bank_slip')}
        </AppText>
        <SaveButton url={url} />
      </View>
      {isUnchecked && <AppText color={Gray[550]}>{t('order.bankTip')}</AppText>}
      <TouchableOpacity accessibilityLabel={t('order.bank_slip')} onPress={toggle}>
        <Image
          source={{uri: url}}
          style={[styles.picture, {height: isUnchecked ? UNCHECKED_HEIGHT : CHECKED_HEIGHT}]}
        />
      </TouchableOpacity>
      <Viewer url={url} isVisible={isOpen} onClose={toggle} />
    </View>
  );
}

function SaveButton({url}: {url: string}) {
  const dispatch = useAppDispatch();
  const [saveSlip, isSaving] = useOneAtATime(async () => {
    // The second item of the result tells whether saving failed. Without this check, the toast
    // would report a saved picture even after a failure.
    const [, failure] = await alertIfDeviceFails(gallery.savePicture(url));
    if (!failure) dispatch(actionsToast.show(t('share.saved')));
  });
  // Disabled while a save runs, so that pressing twice doesn't store the picture twice.
  return (
    <TouchableOpacity
      disabled={isSaving}
      hitSlop={12}
      onPress={() => saveSlip()}
      style={styles.row}
      testID="orderDetail_saveSlip"
    >
      <DownloadIcon color={Orange[600]} size={20} />
      <AppText fontWeight="Medium" fontSize="S16" color={Orange[600]}>
        {t('order.bank_save')}
      </AppText>
    </TouchableOpacity>
  );
}

function Viewer({url, isVisible, onClose}: {url: string; isVisible: boolean; onClose: () => void}) {
  // The hook renders the viewer again when the window changes, for example on rotation, so the
  // picture keeps fitting. In a window 800 high, the picture's box is 760 high, and `contain`
  // shows the whole slip in it without cropping.
  const {width, height} = useWindowDimensions();
  return (
    <OverApp visible={isVisible} animationType="fade" onRequestClose={onClose}>
      <Backdrop onPress={onClose}>
        <Image source={{uri: url}} style={{width, height: 0.95 * height}} resizeMode="contain" />
        <TouchableOpacity accessibilityLabel={t('common.close')} onPress={onClose} style={styles.close}>
          <Icon name="CloseRegular" color={Gray.white} />
        </TouchableOpacity>
      </Backdrop>
    </OverApp>
  );
}

/**
 * `picture` has no height because that depends on whether the slip is checked, and is added where
 * the style is used. React Native doesn't size a remote image by itself, so without a height the
 * slip would stay invisible.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S8, paddingHorizontal: Space.S16, paddingTop: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  title: {flex: 1},
  picture: {width: '100%', borderRadius: Radius.R8, backgroundColor: Gray[50]},
  close: {
    position: 'absolute',
    top: 40,
    right: Space.S16,
    padding: Space.S8,
    borderRadius: 20,
    backgroundColor: Gray[700],
  },
});
