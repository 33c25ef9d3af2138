/*
 * Shows a bottom sheet about self-pickup and keeps a record per shop on the device of when it was
 * seen. Mounting with a shop stores the record, and closing the sheet changes it, both through
 * `saveSeen`. The sheet is visible while it is due, no new order might be waiting, and it hasn't
 * been dismissed after a failed save.
 */
import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import type {StorageState} from '@/store/storageState';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {CheckBox} from '@/ui/CheckBox';
import {Message} from '@/ui/Message';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Space} from '@/ui/tokens';

import {SelfPickupPicture} from '../../../pictures';
import {useEnabledFetchoIntroBottomSheet} from '../../selfPickupIntro';

/**
 * One entry of the stored list, which holds the records of all shops on this device.
 */
type Seen = StorageState['showFetchoIntroBottomSheet'][number];

/** Changes what the device stores about the introduction in this shop. The first call stores the first visit. */
const saveSeen =
  (restaurantId: number, change: Partial<Seen> = {}): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    // Read when the thunk runs, not when the component renders, so a save on closing builds on the
    // record that the first visit stored.
    const shops = getState().storage.showFetchoIntroBottomSheet;
    const firstVisit: Seen = {restaurantId, firstSeenDate: new Date(), lastSeenDate: null, notShowAgain: false};
    // A stored record wins over `firstVisit`, so later calls keep the original `firstSeenDate`.
    const seen = shops.find(shop => shop.restaurantId === restaurantId) ?? firstVisit;
    const otherShops = shops.filter(shop => shop.restaurantId !== restaurantId);
    // The list is replaced as a whole. The shop's old record was filtered out above, so the shop
    // keeps a single record, now at the end. `change` is spread last to override the stored
    // fields.
    return dispatch(actionsStorage.set('showFetchoIntroBottomSheet', [...otherShops, {...seen, ...change}]));
  };

/** Introduces the self-pickup price to shops with a contract for self-pickup. */
export function FetchoIntroductionBottomSheet() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const isDue = useEnabledFetchoIntroBottomSheet();
  // This only hides the sheet and stores nothing, so the sheet can come back once the order is
  // dealt with.
  const isBusy = useMightHaveNewOrder();
  const [notShowAgain, setNotShowAgain] = useState(false);
  // Lives only as long as the component. After a failed save the sheet may therefore appear again
  // at the next mount.
  const [isDismissed, setIsDismissed] = useState(false);

  useEffect(() => {
    // Runs again when the shop changes, since each shop has its own record.
    if (restaurantId) fireAndForget(dispatch(saveSeen(restaurantId)));
  }, [dispatch, restaurantId]);

  const onClose = async () => {
    if (!restaurantId) return;
    // With the box ticked, only the wish is stored and `lastSeenDate` stays as it was. Otherwise
    // the date of this closing is stored.
    const change = notShowAgain ? {notShowAgain} : {lastSeenDate: new Date()};
    // `execPromise` hands over the failure as the second element, so a failed save doesn't throw
    // here.
    const [, failure] = await execPromise(dispatch(saveSeen(restaurantId, change)));
    // The saved change ends `isDue`. If the device can't save it, close the sheet anyway.
    if (failure) setIsDismissed(true);
  };
  return (
    <ModalBottomSheet
      visible={isDue && !isBusy && !isDismissed}
      onDismiss={onClose}
      childrenContainerStyle={styles.sheet}
      testID="fetchoIntroduction"
    >
      <SelfPickupPicture width="100%" height={180} />
      <Message
        title={t('menu.fetchoIntroductionBottomSheet.title')}
        text={t('menu.fetchoIntroductionBottomSheet.description')}
      />
      <CheckBox
        active={notShowAgain}
        onActive={() => setNotShowAgain(!notShowAgain)}
        text={t('order.governmentCampaign.confirmOrder.notShow')}
        style={styles.checkBox}
        testID="fetchoIntroduction_notShowAgain"
      />
      <AppButton
        text={t('menu.fetchoIntroductionBottomSheet.understood')}
        onPress={onClose}
        testID="fetchoIntroduction_understood"
      />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: {gap: Space.S12, paddingTop: Space.S16},
  checkBox: {alignSelf: 'center'},
});
