/*
 * Shows the dishes, choices and promotions of a cancelled order as switches, with one button to go
 * on. Data comes from a single store slice: the order in it triggers the load, the load fills
 * three lists, and the rows and `StatusModals` work on the same slice. The button sends the counts
 * to tracking, shows a toast if something is sold out, and moves on to the orders. Unmounting
 * resets the slice, so the next order starts with empty lists.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {ScrollView} from '@/ui/ScrollView';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {Column, Gray, Radius, Space} from '@/ui/tokens';
import {useBlockBackKey} from '@/ui/useBlockBackKey';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {leaveCancelFlowTo} from '../../afterCancel';

import {MenuEntry, PromotionEntry} from './entries';
import {StatusModals} from './StatusModals';
import {loadSoldOutCandidates} from './soldOutItems';
import {countSoldOut, trackConfirmOutOfStockClick, trackOutOfStockDisableScreenImpress} from './tracking';

/** Loads the dishes, disables the back key, and empties the lists when the screen closes. */
function useConfirmationScreen() {
  const dispatch = useAppDispatch();
  const order = useAppSelector(state => state.disableOrderItemConfirmation.order);
  useEffect(trackOutOfStockDisableScreenImpress, []);
  // Wrapped as an effect event so that the effect below can call the newest version without
  // listing it. As a dependency, a new function would start the load again.
  const leave = useEffectEvent(useLeaveScreen());
  // Runs on opening and again if another order is put into the slice.
  useEffect(() => {
    if (order) dispatch(loadSoldOutCandidates());
    // A deep link has opened the screen without an order.
    else leave();
  }, [dispatch, order]);
  // The confirm button is meant to be the way out, so that staff pass through its tracking and its
  // route.
  useBlockBackKey();
  // The outer function does nothing on mount; the inner one is the cleanup. `void` makes it return
  // nothing, as React expects.
  useEffect(
    () => () => void dispatch(eventDisableOrderItemConfirmation.resetDisableOrderItemConfirmation()),
    [dispatch],
  );
}

/** The page where staff switch off the dishes, choices and promotions of an order that have run out. */
const DisableOrderItemConfirmation: Screen = () => {
  const dispatch = useAppDispatch();
  const confirmation = useAppSelector(state => state.disableOrderItemConfirmation);
  // Bones replace the rows and the button until both loads have ended. Confirming too early would
  // otherwise report counts of unfinished lists.
  const {menuItemLoading, structuredMenuLoading} = confirmation;
  // Promotions come first, then plain dishes, then dishes with choices. The last two are joined
  // into one list, and the row keys include the index, so an id that occurs twice still gives
  // distinct keys.
  const {
    menuItemList: plainDishes,
    structuredMenuList: dishesWithChoices,
    promotionMenuList: promotions,
  } = confirmation;
  // Worked out anew at each render, so the button text follows the switches.
  const counts = countSoldOut(confirmation);
  const hasSoldOut = counts.outOfStockMenu > 0;
  useConfirmationScreen();

  // Uses the counts of the latest render, which the reset on unmount can't alter. Leaving comes
  // last, after the event and the toast have been sent.
  const confirm = () => {
    trackConfirmOutOfStockClick(counts);
    if (hasSoldOut) {
      const icon = <Icon name="CheckCircleTransparent" width={22} height={22} color={Gray.white} />;
      dispatch(actionsToast.show(t('disableOrderItemConfirmation.toast.title'), icon));
    }
    leaveCancelFlowTo('order');
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="disableOrderItemConfirmation_page">
      <Skeleton isLoading={menuItemLoading || structuredMenuLoading} bones={<Bones />}>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.header}>
            <AppText fontWeight="Bold" fontSize="S18" role="heading">
              {t('disableOrderItemConfirmation.title')}
            </AppText>
            <AppText color={Gray[550]}>{t('disableOrderItemConfirmation.description')}</AppText>
          </View>
          {promotions.map((item, index) => (
            <PromotionEntry key={`${index} ${item.id}`} item={item} />
          ))}
          {[...plainDishes, ...dishesWithChoices].map((item, index) => (
            <MenuEntry key={`${index} ${item.gid}`} item={item} />
          ))}
        </ScrollView>
        <ButtonBar
          // Always enabled, since the screen has no back button.
          text={t(hasSoldOut ? 'disableOrderItemConfirmation.confirmBtn' : 'order.nothingSoldOut')}
          onPress={confirm}
          testID="disableOrderItemConfirmation_confirm"
        />
      </Skeleton>
      <StatusModals />
    </CustomSafeAreaView>
  );
};

/**
 * Five rows stand in for a list whose length isn't known yet.
 */
const Bones = () => (
  <View style={styles.content}>
    <Bone style={styles.title} />
    {[0, 1, 2, 3, 4].map(index => (
      <View key={index} style={styles.bones}>
        <Bone style={styles.picture} />
        <Bone style={styles.name} />
        <Bone style={styles.switch} />
      </View>
    ))}
  </View>
);

/**
 * The picture bone has the size and corners of the picture in `Entry`, so rows hardly shift when
 * the data arrives.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, paddingHorizontal: Space.S16},
  header: {gap: Space.S4, paddingVertical: Space.S16},
  title: {height: 24, width: '70%', marginVertical: Space.S24},
  bones: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, paddingVertical: Space.S8},
  picture: {width: 48, height: 48, borderRadius: Radius.R8},
  name: {flex: 1, height: 16},
  switch: {width: 48, height: 24, borderRadius: Radius.R12},
});

export default DisableOrderItemConfirmation;
