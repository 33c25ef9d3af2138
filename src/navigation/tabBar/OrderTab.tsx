import {useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {CONTRACT_STATE, E_CONTRACT_STATE} from '@/base/constants/businesses';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRevampHomePageEnabled} from '@/config/flags';
import {openOrdersForNotices} from '@/features/orders/order/todaysOrders';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {ETodayOrderButton, type TabItemProps} from '@/ui/tabRoutes';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {
  EpaymentPopup,
  OpenSoonServiceRegionPopup,
  OutOfServiceRegionPopup,
  StoreNotDisplayOnRoamlyModal,
} from './OrderPopups';
import {getOrderButtonAction} from './orderButton';
import {NewOrder, TabIcon} from './TabIcon';

/** The position of the round button, whose upper part is above the tab bar. */
export const ORDER_TOP_POSITION = -24;

const buttonSize = 56;

const approvedStates: unknown[] = [CONTRACT_STATE.APPROVED, E_CONTRACT_STATE.APPROVED];

const trackPress = (ec: string, ev: string) =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'todayOrderButton', cd: 'manageBranch', ev});

/** Returns the notices of the managed shop's new orders that staff haven't looked at. */
const selectNewOrders = ({notification, restaurant}: RootState) =>
  notification.localNotification.filter(({data}) => data && data.restaurantId === restaurant.value?.id);

function mustExplainEPayment(state: RootState, shopId: number | undefined): boolean {
  // If new orders wait, one press must open them.
  if (!shopId || selectMightHaveNewOrder(state)) return false;
  const isContractApproved = approvedStates.includes(state.ePayment.value.gpContractStatus?.state);
  const hasSeenPopup = state.storage.popup_today_order[shopId] === false;
  return isContractApproved && !hasSeenPopup;
}

/** Returns how far the badge reaches beyond the button, by the number of its digits. */
function badgeOverhang(count: number) {
  if (count > 99) return Space.S8;
  return count > 9 ? Space.S2 : -Space.S2;
}

function NewOrdersBadge() {
  const {width} = useWindowDimensions();
  // All tabs are equally wide.
  const itemWidth = useAppSelector(({tutorial}) => tutorial.settingsPosition?.width) ?? width / 5;
  const count = useAppSelector(state => (state.notification.showLocalNotification ? selectNewOrders(state).length : 0));
  if (count === 0) return null;
  return (
    <View style={[styles.badge, {right: (itemWidth - buttonSize) / 2 - badgeOverhang(count)}]}>
      <AppText fontWeight="Bold" color={Gray.white} maxFontSizeMultiplier={1.3}>
        {count > 99 ? '99+' : String(count)}
      </AppText>
    </View>
  );
}

type Popup = 'notDisplayed' | 'openSoon' | 'outOfRegion' | 'ePayment';

const goToOrders = () => openOrdersForNotices(selectNewOrders(getStore().getState()));

/** Opens today's orders, or explains why the shop can't get orders yet. */
export function OrderTab({item, isActive}: Omit<TabItemProps, 'onPress'>) {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const isRevamped = useRevampHomePageEnabled();
  const action = getOrderButtonAction(business, useIsTestMode());
  const hasNotices = useAppSelector(({notification}) => notification.localNotification.length > 0);
  const ePaymentPopups = useAppSelector(({storage}) => storage.popup_today_order);
  const isEPaymentNew = useAppSelector(state => mustExplainEPayment(state, business?.id));
  const [popup, setPopup] = useState<Popup>();
  const close = () => setPopup(undefined);
  const canOpenOrders = action === ETodayOrderButton.ShowTodayOrder;

  const openOrders = () => {
    // Hides the tooltip above this button.
    if (hasNotices) fireAndForget(dispatch(actionsStorage.set('firstTimeOrderTab', true)));
    if (isEPaymentNew) {
      trackPress('onPressOpenEpayment', 'openEpayment');
      setPopup('ePayment');
    } else {
      trackPress('onPressOpenTodayOrder', 'openOrder');
      goToOrders();
    }
  };

  const explainRegion = () => {
    if (business?.businessInformation.inOpenSoonServiceRegion) {
      trackPress('onPressOpenSoonServiceRegion', 'openSoonServiceRegion');
      setPopup('openSoon');
    } else {
      trackPress('onPressOutOfServiceRegion', 'outOfServiceRegion');
      setPopup('outOfRegion');
    }
  };

  const press = () => {
    if (action === ETodayOrderButton.ShowTodayOrder) openOrders();
    if (action === ETodayOrderButton.OutOfServiceRegion) explainRegion();
    if (action === ETodayOrderButton.NotDisplayOnRoamly) {
      if (business?.businessInformation.deliveryDisallowed) setPopup('notDisplayed');
      else navigate('checklistDisplayStoreOnRoamly');
    }
  };

  const closeEpaymentPopup = () => {
    customTrackEvent({ec: 'ePaymentPopup', ea: EVENT_ACTION.click, el: 'gpOnboard', cd: getCurrentRoute()});
    if (business?.id) {
      fireAndForget(dispatch(actionsStorage.set('popup_today_order', {...ePaymentPopups, [business.id]: false})));
    }
    close();
    goToOrders();
  };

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
        <NewOrdersBadge />
      </TouchableOpacity>
      <StoreNotDisplayOnRoamlyModal visible={popup === 'notDisplayed'} onClose={close} />
      <OpenSoonServiceRegionPopup visible={popup === 'openSoon'} closePopup={close} />
      <OutOfServiceRegionPopup visible={popup === 'outOfRegion'} closePopup={close} />
      <EpaymentPopup isVisible={popup === 'ePayment'} closePopup={closeEpaymentPopup} />
    </>
  );
}

const styles = StyleSheet.create({
  item: {flex: 1, alignItems: 'center'},
  // `flex-start`: as high as its content, not as the tab bar.
  raised: {top: ORDER_TOP_POSITION, alignSelf: 'flex-start'},
  icon: {paddingTop: Space.S8, paddingHorizontal: Space.S8},
  button: {paddingTop: Space.S2, paddingHorizontal: Space.S4, borderRadius: 30, backgroundColor: Gray.white},
  disc: {
    width: 48,
    height: 48,
    margin: (buttonSize - 48) / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: Gray[50],
  },
  dim: {opacity: 0.3},
  label: {marginTop: -Space.S2},
  badge: {
    position: 'absolute',
    top: Space.S4,
    paddingHorizontal: Space.S4,
    borderRadius: Radius.R4,
    backgroundColor: Orange[600],
  },
});
