/*
 * Offers the ways to change whether the shop takes orders: switch it over for an hour or, if it's
 * open, close it until its next hours or a picked date. Staff with the permission also get a way
 * to the holiday screen. Each choice that changes the shop ends in `change`, which dispatches one
 * operation with the new state and an optional duration. The parent owns `visible`, so the
 * handlers call `onClose` to make the sheet go away.
 */
import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {trackEvent} from '@/base/tracking';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {untilNextHours} from '@/shared/shop/closingDuration';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {until} from '@/shared/shop/statusText';
import type {Business} from '@/store/business';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {isPopupInFront} from '@/store/state/popup';
import {AppText} from '@/ui/AppText';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {trackClickDeliverySwitchAlertBottomsheet, trackImpressDeliverySwitchAlertBottomsheet} from './switchTracker';

/**
 * 60 × 60 × 1000 milliseconds.
 */
const HOUR_MS = 3_600_000;

type Props = {
  business: Business;
  /** True if the shop is open now. */
  allowedToPlaceOrder: boolean;
  /**
   * What the parent wants. A popup in front can still hide the sheet.
   */
  visible: boolean;
  /**
   * Runs on a dismissal and on each choice. The parent must then set `visible` to false, or the
   * sheet stays.
   */
  onClose: () => void;
};

/** Asks for how long to open or close the shop. */
export function DeliverySwitchBottomSheet({business, allowedToPlaceOrder: isOpen, visible, onClose}: Props) {
  const dispatch = useAppDispatch();
  const maySetHoliday = useHasPermission('BIZINFO_MANAGE');
  const isCovered = useAppSelector(isPopupInFront);
  // A popup in front hides the sheet without `onClose`, so the sheet comes back after the popup if
  // `visible` is still true.
  const isShown = visible && !isCovered;
  // A business without settings counts as opening by itself. Only a truthy `manualOpen` removes
  // the choice to close until the next hours.
  const opensWithoutStaff = !business.businessSetting?.manualOpen;

  // Counts an impression whenever the sheet appears, also when it returns after a popup. If
  // `isOpen` changes meanwhile, it counts again under the other name, because the sheet then
  // offers other choices.
  useEffect(() => {
    if (isShown) {
      trackImpressDeliverySwitchAlertBottomsheet(isOpen ? 'deliveryCloseBottomSheet' : 'deliveryTempOpenBottomSheet');
    }
  }, [isShown, isOpen]);

  /** Also makes the shop follow its hours from now on. Otherwise, the change would never end. */
  const change = (choice: {allowedToPlaceOrder: boolean; duration?: number}) => {
    const followsHours = true;
    void dispatch(actionsDeliverySwitch.changeByHand(business, choice, followsHours));
  };

  // Works both ways: an open shop closes and a closed one opens, for 3,600,000 ms. The tracked
  // `type` is the new state, not the current one.
  const forceHour = () => {
    trackEvent('force_closeopen_pressed', {type: !isOpen, time: 'hour'});
    trackClickDeliverySwitchAlertBottomsheet(isOpen ? 'tempCloseButton' : 'tempOpenButton');
    onClose();
    change({allowedToPlaceOrder: !isOpen, duration: HOUR_MS});
  };

  /** Closes the shop until its next hours. */
  const temporary = () => {
    // No duration goes with this change: the end is left to the shop's hours, which `change` makes
    // it follow.
    trackEvent('force_closeopen_pressed', {type: false, time: 'temporary'});
    trackClickDeliverySwitchAlertBottomsheet('closeButton');
    onClose();
    change({allowedToPlaceOrder: false});
  };

  /** Closes the shop until the end of a day. */
  const onDate = (date: Date) => {
    onClose();
    // Without a duration (none or 0), the date isn't usable: the shop stays as it is and no click
    // is tracked. The sheet is already closed by then.
    const duration = dispatch(actionsDeliverySwitch.getDurationOrAlert(date, business));
    if (!duration) return;
    // Always formatted in English, so the tracked day has one form in each app language, such as
    // 2026-12-31.
    trackClickDeliverySwitchAlertBottomsheet('closeUntilButton', formatDate(date, 'YYYY-MM-DD', 'en'));
    change({allowedToPlaceOrder: false, duration});
  };

  const setHoliday = () => {
    trackClickDeliverySwitchAlertBottomsheet('setHolidayButton');
    onClose();
    navigate('holiday');
  };

  // Read once per render, so the hint and the earliest date to pick agree. At 23:30 on 30
  // December, the hint for an hour is 31 December 00:30, which is why it includes the day.
  const now = dateLib();
  return (
    <ModalBottomSheet
      visible={isShown}
      title={t(isOpen ? 'open_close.setClose' : 'open_close.setOpen')}
      onDismiss={onClose}
      childrenContainerStyle={styles.rows}
    >
      <Row
        icon="Clock"
        text={t(isOpen ? 'open_close.close_temporary' : 'open_close.open_temporary')}
        hint={until(formatDate(now.add(1, 'hour'), 'D MMM HH:mm'))}
        onPress={forceHour}
        testID="manageBranch_close1hour"
      />
      {isOpen && opensWithoutStaff && (
        <Row
          icon="WorkingHours"
          text={t('open_close.close_permanent')}
          hint={untilNextHours(business)}
          onPress={temporary}
          testID="manageBranch_closeNextWorkingHour"
        />
      )}
      {isOpen && (
        <CustomDatePicker minDate={now.toDate()} onDone={onDate} testID="manageBranch_closeSelectedDate">
          <RowContent icon="CalendarDateTime" text={t('open_close.pickdatetime')} />
        </CustomDatePicker>
      )}
      {maySetHoliday && (
        <Row
          icon="CalendarHoliday"
          text={t('open_close.setHoliday')}
          onPress={setHoliday}
          testID="manageBranch_setHoliday"
        />
      )}
    </ModalBottomSheet>
  );
}

type RowContentProps = {icon: string; text: string; hint?: string};

/**
 * Doesn't handle presses itself, so that the date picker can wrap it just as `Row` does.
 */
const RowContent = ({icon, text, hint}: RowContentProps): ReactNode => (
  <View style={styles.row}>
    <Icon name={icon} width={24} height={24} color={Gray[700]} />
    <View style={styles.texts}>
      <AppText fontSize="S16">{text}</AppText>
      <AppText color={Gray[550]}>{hint}</AppText>
    </View>
  </View>
);

const Row = ({onPress, testID, ...content}: RowContentProps & {onPress: () => void; testID: string}) => (
  <TouchableOpacity onPress={onPress} testID={testID}>
    <RowContent {...content} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  rows: {paddingTop: Space.S8},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 56, paddingVertical: Space.S8},
  texts: {flex: 1},
});
