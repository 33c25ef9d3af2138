/*
 * Holds dialogs about sold out items, items without a group and popular items. The first is open
 * as long as the store has a selected item, so it needs no props. The other two are controlled by
 * their parent through a flag and a callback. The hook provides such a flag for popular items, and
 * notes in the device's storage that the introduction has been shown.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {SelectOutOfStockMenuStatusModal, type SoldOutStatus} from '@/shared/menu/soldOutDialogs';
import {eventMenu} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppIcon} from '@/ui/AppIcon';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Message} from '@/ui/Message';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Gray, Orange, Space} from '@/ui/tokens';

import {PopularPicksPicture, UncategorizedPicture} from '../../../pictures';
import {trackPopularMenuBottomSheet} from '../../menuTracker';
import {useEnabledFetchoIntroBottomSheet} from '../../selfPickupIntro';

/** When staff switch off an item, asks until when it is sold out. The item stays on until they choose. */
export function MenuStatusModal() {
  const dispatch = useAppDispatch();
  const item = useAppSelector(({menu}) => menu.selectedMenuChangeStatus);
  const restaurantId = useAppSelector(({restaurant}) => restaurant.value?.id);
  // Clearing the item in the store is what hides the dialog, because `isVisible` depends on it.
  const close = () => dispatch(eventMenu.setSelectedMenuChangeStatus(undefined));

  const onSelectMenuStatus = (status: SoldOutStatus) => {
    if (!item || restaurantId === undefined) return;
    // The dialog closes without waiting for the request. `item` still holds the value of this
    // render, so its id can be sent after the store is cleared.
    close();
    fireAndForget(dispatch(actionsMenu.updateMenuStatus({id: item.id, restaurantId, status})));
  };
  return (
    <SelectOutOfStockMenuStatusModal
      isVisible={Boolean(item)}
      onDismiss={close}
      onSelectMenuStatus={onSelectMenuStatus}
    />
  );
}

type Props = {isVisible: boolean; closeModal: () => void};

/** Explains why customers can't order items without a group. */
export const MenuUncatModal = ({isVisible, closeModal}: Props) => (
  <AppModal
    isVisible={isVisible}
    onBackdropPress={closeModal}
    onBackButtonPress={closeModal}
    onCloseButtonPress={closeModal}
  >
    <View style={styles.dialog}>
      <UncategorizedPicture width={240} height={160} />
      <Message title={t('menugroup.uncat_menu_title')} text={t('menugroup.uncat_description')} />
    </View>
  </AppModal>
);

/** Opens the introduction of the popular items once on each device. Returns whether it is open, and a setter. */
export function usePicksIntroduction() {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const hasPicks = useAppSelector(({menu}) => menu.popularPicks.length > 0);
  const isSeen = useAppSelector(({storage}) => storage.seenBottomSheet);
  const mightHaveNewOrder = useMightHaveNewOrder();
  // `isSeen` only changes when the device has stored it, which may fail.
  const [hasOpened, setHasOpened] = useState(false);
  // Kept apart from `hasOpened`: closing the sheet sets this back to false, while `hasOpened`
  // stays true and prevents a second opening.
  const [isOpen, setIsOpen] = useState(false);

  const isDue = hasPicks && !isSeen && !hasOpened && !mightHaveNewOrder;
  // Setting state during render makes React render this component again at once. By then
  // `hasOpened` is true and `isDue` false, so the updates don't repeat.
  if (isDue) {
    setHasOpened(true);
    setIsOpen(true);
  }
  // An effect event reads the latest `restaurantId` without making it a dependency. If the effect
  // depended on the id, a change of shop would save and track again.
  const saveAsSeen = useEffectEvent(() => {
    fireAndForget(dispatch(actionsStorage.set('seenBottomSheet', true)));
    if (restaurantId) trackPopularMenuBottomSheet(restaurantId);
  });
  // `hasOpened` changes from false to true at most once while the component is mounted, and so the
  // introduction is saved when it opens and not when it is closed.
  useEffect(() => {
    if (hasOpened) saveAsSeen();
  }, [hasOpened]);

  // A possible new order hides the sheet but leaves `isOpen` alone. The sheet comes back
  // afterwards, unless staff had closed it.
  return [isOpen && !mightHaveNewOrder, setIsOpen] as const;
}

/** Introduces the items that customers order most. Hidden while the introduction of self-pickup is due. */
export function PopularPicksIntroduction({isVisible, closeModal}: Props) {
  const isOtherIntroductionDue = useEnabledFetchoIntroBottomSheet();
  return (
    <ModalBottomSheet
      visible={isVisible && !isOtherIntroductionDue}
      onDismiss={closeModal}
      childrenContainerStyle={styles.sheet}
      testID="popularPicks_introduction"
    >
      <PopularPicksPicture width="100%" height={220} />
      <AppIcon
        accessibilityLabel={t('common.close')}
        icon={<Icon name="CloseRegular" width={24} height={24} color={Gray[700]} />}
        onPress={closeModal}
        style={styles.close}
        testID="popularPicks_closeIntroduction"
      />
      <View style={styles.title}>
        <Icon name="Fire" color={Orange[600]} />
        <AppText allowFontScaling={false} fontWeight="Bold" fontSize="S18" role="heading" style={styles.words}>
          {t('menu.popularPickMenu.bottomSheet.title')}
        </AppText>
      </View>
      <AppText allowFontScaling={false}>{t('menu.popularPickMenu.bottomSheet.subTitle')}</AppText>
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  dialog: {alignItems: 'center', gap: Space.S12, padding: Space.S8},
  sheet: {gap: Space.S8, paddingTop: Space.S16},
  close: {position: 'absolute', top: Space.S8, right: Space.S8, padding: 10},
  title: {flexDirection: 'row', alignItems: 'center'},
  words: {flexShrink: 1},
});
