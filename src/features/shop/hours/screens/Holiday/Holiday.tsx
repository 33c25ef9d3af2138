import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {backKey} from '@/device/backKey';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {saveHoliday} from '@/shared/shop/operations/holiday';
import {actionsHolidayPopup} from '@/shared/shop/operations/holidayPopup';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {closesInHoliday} from '@/store/holidayPopup';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {DayField} from '../../DayField';
import {ShopName} from '../../ShopName';
import {getCurrentHoliday, includesDays, type Period, toPeriod, toServerPeriod} from './holidayPeriod';

// The holiday of a shop is the days on which it closes. Before a public holiday, a popup asks whether the shop closes.

type Params = {
  /** Hides the back button. The device's back key still closes the form, or leaves the app. */
  noBackButton?: boolean;
  /** Lets the popup about the public holiday ask again if the user leaves the form by the back key. */
  updateHolidayStorage?: boolean;
  /** True if the popup has opened the form. The form then suggests the days of the public holiday. */
  fromHolidayPopup?: boolean;
  /** The screen to open after saving. By default, the form goes back. */
  popTo?: string;
};

/** With this feature flag, the popup asks until a holiday is saved. Without the flag, only until the form opens. */
const isPopupImproved = () => isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version');

type Suggestion = {
  period: Period;
  /** The shop's present holiday, if the public holiday would replace it. A shop has only one holiday. */
  replacedHoliday?: Required<Period>;
};

/** Returns the days that the form shows at first: the public holiday, the shop's present holiday, today, or none. */
function suggestPeriod({noBackButton, fromHolidayPopup}: Params): Suggestion {
  const now = new Date();
  const shop = getStore().getState().restaurant.value;
  const shopHoliday = getCurrentHoliday(shop, now);
  const publicHoliday = fromHolidayPopup ? getRemoteConfigValue('holidayPopup').defaultDate : undefined;
  const doHolidaysOverlap = shopHoliday !== undefined && closesInHoliday(shop, publicHoliday);
  if (publicHoliday && !doHolidaysOverlap) {
    return {period: toPeriod(publicHoliday, isPopupImproved(), now), replacedHoliday: shopHoliday};
  }
  if (shopHoliday) return {period: shopHoliday};
  return {period: noBackButton ? {start: now} : {}};
}

/** Returns the chosen last day, or the first day if that is later or no last day is chosen. */
function getLastDay({start, end}: Period): Date | undefined {
  if (!start) return end;
  return end && end > start ? end : start;
}

/** Sets the shop's holiday, in whole days. */
const Holiday: Screen<Params | undefined> = ({navigation, route}) => {
  const dispatch = useAppDispatch();
  // Ignore the params of a deep link: only the app itself may decide how the user leaves the form.
  const [params] = useState<Params>((!route.path && route.params) || {});
  const shop = useRestaurant();
  const shopId = shop?.id;
  const formId = useId();
  // Saving compares this record with the newest one, to notice changes by colleagues.
  const [shopAtOpening] = useState(shop);
  const [{period: suggestedPeriod, replacedHoliday}] = useState(() => suggestPeriod(params));
  const [period, setPeriod] = useState(suggestedPeriod);
  const {start} = period;
  const end = getLastDay(period);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const guard = useRef<BackGuardHandle>(null);

  useLayoutEffect(() => {
    if (params.noBackButton) {
      navigation.setOptions({headerLeft: () => null, gestureEnabled: false, headerTitleAlign: 'center'});
    }
  }, [navigation, params]);

  // Handles the back key only while this screen is focused. An order on top of it needs the key itself.
  useFocusEffect(
    useCallback(() => {
      if (!params.noBackButton) return undefined;
      return backKey.subscribe(() => {
        const hasPopupStoppedAsking = params.updateHolidayStorage && !isPopupImproved();
        if (hasPopupStoppedAsking) dispatch(actionsHolidayPopup.saveMayAskAgain(true, shopId));
        if (businessSelectors.isChain(getStore().getState())) navigation.goBack();
        else backKey.exitApp();
        return true;
      });
    }, [dispatch, shopId, navigation, params]),
  );

  const [save, isSaving] = useOneAtATime(async () => {
    const opened = shopAtOpening ?? shop;
    if (!start || !end || !opened) return;
    const serverPeriod = toServerPeriod(start, end, getDeliveryHours(opened));
    const [, failure] = await execPromise(dispatch(saveHoliday(opened, serverPeriod, formId)));
    if (failure) return;
    if (isPopupImproved()) dispatch(actionsHolidayPopup.saveMayAskAgain(false, shopId));
    if (params.popTo) guard.current?.navigate(params.popTo);
    else guard.current?.back();
  });

  const askBeforeReplacing = (holiday: Required<Period>) => {
    const days = [holiday.start, holiday.end].map(date => formatDate(date)).join(' - ');
    dispatch(
      actionsAlert.setCustomAlert(
        t('workingHour.holiday.replace.title'),
        t('workingHour.holiday.replace.description', {days}),
        [
          {text: t('workingHour.holiday.replace.keep'), onPress: () => setPeriod(holiday)},
          {text: t('common.confirm'), onPress: () => save()},
        ],
      ),
    );
  };

  const submit = () => {
    setIsSubmitted(true);
    if (!start || !end) return;
    if (replacedHoliday && !includesDays({start, end}, replacedHoliday)) askBeforeReplacing(replacedHoliday);
    else save();
  };

  const today = dateLib().toDate();
  const getError = (day?: Date) => (isSubmitted && !day ? t('holiday.selectDate') : undefined);
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.form}>
        <ShopName shop={shop} />
        <DayField
          day={start}
          errorMessage={getError(start)}
          label={t('holiday.startTitle')}
          minDate={today}
          onDone={day => setPeriod(before => ({...before, start: day}))}
          placeholder={t('holiday.startDate')}
          testID="holiday_start"
        />
        <DayField
          day={end}
          errorMessage={start && getError(end)}
          label={t('holiday.endTitle')}
          minDate={start ?? today}
          onDone={day => setPeriod(before => ({...before, end: day}))}
          placeholder={t('holiday.endDate')}
          testID="holiday_end"
        />
      </ScrollView>
      <ButtonBar onPress={submit} testID="holiday_save" />
      <BackConfirmGuard ref={guard} enabled />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S8, padding: Space.S16},
});

export default Holiday;
