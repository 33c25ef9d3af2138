import {useState} from 'react';
import {View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {askToEndForcedStatus, askToEndHoliday} from '@/shared/shop/askToEndStatus';
import {CLOSE_COLOR, DeliveryStatusType, isPartDayClose, useDeliveryStatus} from '@/shared/shop/deliveryStatus';
import {useOpeningStatus} from '@/shared/shop/nextChange';
import {describeStatus} from '@/shared/shop/statusText';
import type {Business} from '@/store/business';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {Gray, Green, Opacity, Space} from '@/ui/tokens';
import {DeliveryStatusBar} from './DeliveryStatusBar';
import {DeliverySwitchBottomSheet} from './DeliverySwitchBottomSheet';
import {
  trackClickDeliverySwitch,
  trackClickDeliverySwitchAlertButton,
  trackImpressDeliverySwitchAlertBottomsheet,
} from './switchTracker';

const useMayChange = () => useHasPermission('BIZINFO_MANAGE_DELIVERY_STATUS');

/** Shows whether the shop takes delivery orders, and until when. Staff with the permission can change it. */
export function DeliverySwitch() {
  const business = useRestaurant();
  const status = useDeliveryStatus();
  // Keeps the height of the home's header.
  if (!business || status === DeliveryStatusType.Empty) return <View style={{height: Space.S16}} />;
  if (status === DeliveryStatusType.Open || status === DeliveryStatusType.Close) {
    // With the key, an open sheet closes when the page changes to another shop. Otherwise, it would change that shop.
    return <WorkingTime key={business.id} business={business} />;
  }
  return <StatusByStaff business={business} status={status} />;
}

/** Tracks an alert that asks whether to end a status. `event`: the first part of the events' names. */
const alertTrackers = (event: string) => ({
  shown: () => trackImpressDeliverySwitchAlertBottomsheet(`${event}Confirm`),
  back: () => trackClickDeliverySwitchAlertButton(`${event}BackButton`),
  confirm: () => trackClickDeliverySwitchAlertButton(`${event}ConfirmButton`),
});

type Props = {business: Business};

/** A forced opening or closing, or a holiday. Staff can end it. */
function StatusByStaff({business, status}: Props & {status: DeliveryStatusType}) {
  const dispatch = useAppDispatch();
  const mayChange = useMayChange();
  const isOpen = status === DeliveryStatusType.ForceOpen;

  const endForcedStatus = () => {
    const kind = isOpen ? 'tempOpen' : 'tempClose';
    trackClickDeliverySwitch(kind);
    dispatch(askToEndForcedStatus(business, alertTrackers(`${kind}Cancel`)));
  };

  const endHoliday = () => {
    // A holiday may last for just some hours.
    trackClickDeliverySwitch(isPartDayClose(business) ? 'tempClose' : 'holiday');
    dispatch(askToEndHoliday(business, alertTrackers('cancelHoliday')));
  };

  const isForced = isOpen || status === DeliveryStatusType.ForceClose;
  const endStatus = isForced ? endForcedStatus : endHoliday;
  return (
    <DeliveryStatusBar
      {...describeStatus(business, status)}
      titleColor={isOpen ? Green[500] : Gray.white}
      bgColor={isOpen ? Opacity.GRAY_LINE : CLOSE_COLOR}
      actionTitle={t('common.cancel')}
      onPress={mayChange ? endStatus : undefined}
      actionTestID="manageBranch_forceCloseCancel"
    />
  );
}

/** The status of a shop without a forced opening or closing, or a holiday. Staff can open or close it for some time. */
function WorkingTime({business}: Props) {
  const mayChange = useMayChange();
  const isFetching = useAppSelector(({restaurant}) => restaurant.isFetching);
  const {nextChange: time, allowedToPlaceOrder: isOpen} = useOpeningStatus();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const untilText = business.businessSetting?.autoAccept ? 'open_close.untilAutoAccept' : 'open_close.openUntil';

  const onPressDeliverySwitch = () => {
    setIsSheetOpen(true);
    customTrackEvent({ec: 'editDeliveryHours', ea: EVENT_ACTION.click, el: 'home'});
    trackClickDeliverySwitch(isOpen ? 'open' : 'close');
  };

  const text = isOpen
    ? {title: t('open_close.openRevamp'), description: time && t(untilText, {time})}
    : describeStatus(business, DeliveryStatusType.Close, time);
  return (
    <>
      <DeliveryStatusBar
        {...text}
        titleColor={isOpen ? Green[300] : Gray.white}
        bgColor={isOpen ? Opacity.GRAY_LINE : CLOSE_COLOR}
        actionTitle={t(isOpen ? 'open_close.setClose' : 'open_close.setOpen')}
        actionLoading={isFetching}
        onPress={mayChange ? onPressDeliverySwitch : undefined}
        actionTestID="manageBranch_deliverButton"
      />
      <DeliverySwitchBottomSheet
        business={business}
        allowedToPlaceOrder={isOpen}
        visible={isSheetOpen}
        onClose={() => setIsSheetOpen(false)}
      />
    </>
  );
}
