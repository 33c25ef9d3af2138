/*
 * Draws the order button with its label and badge, and the dialogs that a press may bring up.
 * `useOrderPress` makes the decisions: its `action` sets how the button looks, its `popup` names
 * the dialog to show. Since `popup` is compared with a different name for each dialog, no two can
 * be visible at once.
 */
import {StyleSheet, View} from 'react-native';

import {useRevampHomePageEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {ETodayOrderButton, type TabItemProps} from '@/ui/tabRoutes';
import {Gray, Space} from '@/ui/tokens';

import {NewOrdersBadge} from './NewOrdersBadge';
import {
  EpaymentPopup,
  OpenSoonServiceRegionPopup,
  OutOfServiceRegionPopup,
  StoreNotDisplayOnRoamlyModal,
} from './OrderPopups';
import {NewOrder, TabIcon} from './TabIcon';
import {useOrderPress} from './useOrderPress';

/** The position of the round button, whose upper part is above the tab bar. */
export const ORDER_TOP_POSITION = -24;

/**
 * The disc of 48 and its margin of (56 - 48) / 2 = 4 on each side add up to this size. The badge
 * uses it too: in a tab 80 wide, (80 - 56) / 2 = 12 remain beside the button.
 */
const BUTTON_SIZE = 56;
const DISC_SIZE = 48;

/** Opens today's orders, or explains why the shop can't get orders yet. */
export function OrderTab({item, isActive}: Omit<TabItemProps, 'onPress'>) {
  // Chooses between a flat icon within the bar and the round button that rises above it.
  const isRevamped = useRevampHomePageEnabled();
  // The dialog about card payment has its own close function, because the orders open once it is
  // closed. The other dialogs just close.
  const {action, press, popup, closePopup, closeEpaymentPopup} = useOrderPress();
  // When false, the label turns pale and the round button's disc is dimmed, but the button isn't
  // disabled: the press is what brings up the explanation.
  const canOpenOrders = action === ETodayOrderButton.ShowTodayOrder;

  return (
    <>
      <TouchableOpacity
        role="tab"
        aria-selected={isActive}
        onPress={press}
        style={[styles.item, !isRevamped && styles.raised]}
        testID={`${item}_tab`}
      >
        {isRevamped ? (
          <View style={styles.icon}>
            <TabIcon name={item} isActive={isActive} />
          </View>
        ) : (
          <View style={styles.button}>
            <View style={[styles.disc, !canOpenOrders && styles.dim]}>
              <NewOrder width={26} height={26} />
            </View>
          </View>
        )}
        <AppText
          fontSize="S10"
          fontWeight="Medium"
          color={canOpenOrders ? Gray[550] : Gray[100]}
          numberOfLines={1}
          maxFontSizeMultiplier={1.3}
          style={styles.label}
        >
          {t('tabBar.order')}
        </AppText>
        <NewOrdersBadge buttonSize={BUTTON_SIZE} />
      </TouchableOpacity>
      <StoreNotDisplayOnRoamlyModal visible={popup === 'notDisplayed'} onClose={closePopup} />
      <OpenSoonServiceRegionPopup visible={popup === 'openSoon'} closePopup={closePopup} />
      <OutOfServiceRegionPopup visible={popup === 'outOfRegion'} closePopup={closePopup} />
      <EpaymentPopup isVisible={popup === 'ePayment'} closePopup={closeEpaymentPopup} />
    </>
  );
}

/**
 * `top` shifts the raised button upwards without changing the layout around it. The disc's radius
 * is half its size, which makes it a circle, so both must change together.
 */
const styles = StyleSheet.create({
  item: {flex: 1, alignItems: 'center'},
  // `flex-start`: as high as its content, not as the tab bar.
  raised: {top: ORDER_TOP_POSITION, alignSelf: 'flex-start'},
  icon: {paddingTop: Space.S8, paddingHorizontal: Space.S8},
  button: {paddingTop: Space.S2, paddingHorizontal: Space.S4, borderRadius: 30, backgroundColor: Gray.white},
  disc: {
    width: DISC_SIZE,
    height: DISC_SIZE,
    margin: (BUTTON_SIZE - DISC_SIZE) / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC_SIZE / 2,
    backgroundColor: Gray[50],
  },
  dim: {opacity: 0.3},
  label: {marginTop: -Space.S2},
});
