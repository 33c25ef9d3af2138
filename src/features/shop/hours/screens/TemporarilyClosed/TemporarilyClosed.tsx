import {StackActions} from '@react-navigation/native';
import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {getRemoveCancelQuotaToastEnabled} from '@/config/flags';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {usePreventLeaving} from '@/ui/usePreventLeaving';

import {DayField} from '../../DayField';
import {ShopName} from '../../ShopName';

type Params = {
  businessId?: number;
  /** Any route name: if set, the screens on which the order was cancelled close, too. */
  popTo?: string;
  /** With `popTo`, closes three screens instead of two, this one included. */
  cancelAfterAccept?: boolean;
  isOrderCancel?: boolean;
  orderId?: number;
  /** The order's short number, such as "ID5005". */
  genId?: string;
  /** "3/5" means the third of five allowed cancellations. */
  cancelQuota?: string;
  tracking?: {sourceScreen: string; source: string};
  /** Data of the order for all its analytics events. */
  orderData?: object;
};

const track = (category: string, action: string, data: object) =>
  customTrackEvent({cd: 'shopCloseSelectDate', ec: category, ea: action, c: data});

const drawNoBackButton = () => null;

function countScreensToClose({popTo, cancelAfterAccept}: Params): number {
  if (!popTo) return 1;
  return cancelAfterAccept ? 3 : 2;
}

/** On `shopCloseReason`, staff have already seen the toast. */
const needsCancelledToast = ({popTo, isOrderCancel, tracking}: Params) =>
  Boolean(popTo && isOrderCancel) && tracking?.sourceScreen !== 'shopCloseReason';

const showCancelledToast =
  ({genId: value = '', cancelQuota: cancelTime, orderId = 0, businessId}: Params): AppThunk =>
  dispatch => {
    const text =
      cancelTime && !getRemoveCancelQuotaToastEnabled()
        ? t('order.inProgressCancel.cancelSuccessOrder', {value, cancelTime})
        : t('order.cancelSuccess', {value});
    const openOrder = () => navigate('orderDetail', {orderId, readonly: true, businessId});
    dispatch(actionsToast.show(text, undefined, t('order.inProgressCancel.viewMore'), openOrder));
  };

/**
 * Closes the shop until the end of a day. This is the last step after an order was cancelled because the shop is
 * closed.
 */
const TemporarilyClosed: Screen<Params | undefined> = ({navigation, route}) => {
  const dispatch = useAppDispatch();
  // Ignore the params of a deep link: it may only close the managed shop, and may not decide how the user leaves the
  // page.
  const [params] = useState<Params>((!route.path && route.params) || {});
  const {tracking, orderData} = params;
  const managed = useRestaurant();
  const businessId = params.businessId ?? managed?.id;
  const shop = useAppSelector(state => businessSelectors.allBusinessList(state).find(({id}) => id === businessId));
  const [day, setDay] = useState<Date>();
  const [isSubmitted, setIsSubmitted] = useState(false);

  // Only the screens that cancel an order pass `tracking`.
  const isAfterCancel = tracking !== undefined;
  const allowLeaving = usePreventLeaving(isAfterCancel, {allowsForward: true, backKeyLeaves: false});
  useLayoutEffect(() => {
    if (isAfterCancel) navigation.setOptions({gestureEnabled: false, headerLeft: drawNoBackButton});
  }, [navigation, isAfterCancel]);

  useEffect(
    () => track('shopCloseSelectDate', EVENT_ACTION.impress, {...orderData, ...tracking}),
    [orderData, tracking],
  );

  const leave = () => {
    allowLeaving();
    // With `source` and `target`, an order that has opened on top of this screen stays open.
    const {key: target} = navigation.getState();
    navigation.dispatch({...StackActions.pop(countScreensToClose(params)), source: route.key, target});
    if (needsCancelledToast(params)) dispatch(showCancelledToast(params));
  };

  const [save, isSaving] = useOneAtATime(async () => {
    setIsSubmitted(true);
    if (!day || !businessId) return;
    const duration = dispatch(actionsDeliverySwitch.getDurationOrAlert(day, shop ?? managed));
    if (!duration) return;
    const shopCloseUntill = formatDate(day, 'YYYY-MM-DD', 'en');
    track('saveButton', EVENT_ACTION.click, {...orderData, shopCloseUntill});
    trackEvent('force_temporarily_closed', {time: 'custom'});
    // If staff still have to say whether the shop opens today, the chosen day is their answer.
    const isOpeningAsked = shop?.businessSetting?.showPopupManualOpen;
    const {answerOpening, close} = actionsDeliverySwitch;
    const closing = isOpeningAsked ? answerOpening(businessId, duration) : close(businessId, duration);
    if (await dispatch(closing)) leave();
  });

  const reopening = day && formatDate(dateLib(day).add(1, 'day'), 'DD MMM YYYY');
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.form}>
        <ShopName shop={shop ?? managed} />
        <DayField
          day={day}
          errorMessage={isSubmitted && !day ? t('workingHour.temporarilyClosed.requiredCloseDate') : undefined}
          label={t('workingHour.temporarilyClosed.closeUntil')}
          minDate={dateLib().toDate()}
          onDone={setDay}
          placeholder={t('workingHour.temporarilyClosed.setCloseDate')}
          testID="temporarilyClosed_date"
        />
        {reopening && (
          <AppText color={Gray[550]}>{t('workingHour.temporarilyClosed.description', {date: reopening})}</AppText>
        )}
      </ScrollView>
      <ButtonBar disabled={!businessId} onPress={() => save()} testID="temporarilyClosed_save" />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S8, padding: Space.S16},
});

export default TemporarilyClosed;
