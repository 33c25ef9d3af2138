/*
 * Shows the planned or running holiday of the shop with buttons to edit or cancel it, or else an
 * invitation to set one. The shop comes from the store, and the end of its temporary closure
 * decides which card appears. Setting and editing both lead to the `holiday` screen. Cancelling
 * stays here: it opens an alert, and the holiday ends only after the user confirms there.
 */
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';

import {navigate} from '@/base/navigate';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getTemporaryCloseDays, getTemporaryCloseTimes} from '@/shared/shop/deliveryStatus';
import {endHoliday} from '@/shared/shop/operations/holiday';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Frame, Gray, Space} from '@/ui/tokens';

import {trackEditHoursPress} from './hoursTracker';

/**
 * Both "set" and "edit" call this, so a first holiday is tracked as `editHoliday` too.
 */
const goToHolidayPage = () => {
  trackEditHoursPress('editHoliday');
  navigate('holiday');
};

/**
 * Without a date, the default 0 stands for 1970, so a shop with no closure has no holiday to show.
 */
const isInFuture = (date = 0) => date > Date.now();

/**
 * Dispatching this only opens the alert. `shop` is fixed at the press, so confirming ends the
 * holiday of the shop that was shown, even if another one is selected meanwhile.
 */
const cancelHoliday =
  (shop: Business): AppThunk =>
  dispatch => {
    // Runs from the confirm button only. The back button has no `onPress`, so it dispatches
    // nothing.
    const confirm = () => fireAndForget(dispatch(endHoliday(shop)));
    dispatch(
      actionsAlert.setCustomAlert(
        t('workingHour.holiday.cancelAlert.title'),
        t('workingHour.holiday.cancelAlert.description'),
        [{text: t('common.back')}, {text: t('workingHour.holiday.cancelAlert.confirm'), onPress: confirm}],
      ),
    );
  };

/** Shows the holiday of the shop, or a button to add one. Only for staff who may change it. */
export function HolidayCard() {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  // These days are just for the text of the card. The check below uses the closing times instead.
  const {start, end} = getTemporaryCloseDays(business);
  // The end counts, not the start: a holiday from tomorrow until Friday is already shown today, so
  // staff can still change or cancel it. The `undefined` check also lets `cancelHoliday` take
  // `business` below.
  const hasHoliday = business !== undefined && isInFuture(getTemporaryCloseTimes(business).end);

  return (
    <PermissionWrapper scope="BIZINFO_MANAGE">
      <View style={styles.section}>
        <AppText role="heading" fontSize="S16" fontWeight="Bold">
          {t('workingHour.holiday.title')}
        </AppText>
        {hasHoliday ? (
          <View style={styles.card}>
            <View>
              <AppText color={Gray[550]}>{t('workingHour.holiday.restaurantClosed')}</AppText>
              <AppText fontSize="S16" fontWeight="Medium" testID="workingHour_holidayPeriod">
                {`${formatDate(start, 'DD MMM YYYY')} - ${formatDate(end, 'DD MMM YYYY')}`}
              </AppText>
            </View>
            <View style={styles.buttons}>
              <AppButton
                mode="flat"
                onPress={goToHolidayPage}
                startIcon={<Icon name="Pencil" width={20} height={20} color={Gray[700]} />}
                style={styles.button}
                testID="workingHour_holidayEdit"
                text={t('workingHour.holiday.edit')}
              />
              <AppButton
                mode="flat"
                onPress={() => dispatch(cancelHoliday(business))}
                startIcon={<Icon name="Bin" width={20} height={20} color={Gray[700]} />}
                style={styles.button}
                testID="workingHour_holidayDelete"
                text={t('workingHour.holiday.delete')}
              />
            </View>
          </View>
        ) : (
          <View style={styles.card}>
            <View style={styles.row}>
              <Icon name="HolidayStatic" width={56} height={56} />
              <AppText color={Gray[550]} style={styles.fill}>
                {t('workingHour.holiday.descriptionSetting')}
              </AppText>
            </View>
            <AppButton
              mode="secondary"
              onPress={goToHolidayPage}
              testID="workingHour_setHoliday"
              text={t('workingHour.holiday.setHoliday')}
            />
          </View>
        )}
      </View>
    </PermissionWrapper>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S8},
  card: {...Frame, gap: Space.S12, padding: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  fill: {flex: 1},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  button: {flexGrow: 1},
});
