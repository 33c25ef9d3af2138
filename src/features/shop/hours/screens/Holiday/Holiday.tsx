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
import {BackConfirmGuard, type ConfirmBack} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {DayField} from '../../DayField';
import {ShopName} from '../../ShopName';
import {currentHoliday, includesDays, type Period, seasonPeriod, toServerPeriod} from './holidayPeriod';

type Params = {
  /** Hides the back button. The device's back key still closes the form, or leaves the app. */
  noBackButton?: boolean;
  /** The back key lets the popup about the season ask again. */
  updateHolidayStorage?: boolean;
  /** True if the popup about the season has opened the form. */
  fromHolidayPopup?: boolean;
  /** The screen to open after saving. By default, the form goes back. */
  popTo?: string;
};

const isImproved = () => isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version');

/** The days in the form. `replaced`: the shop's present holiday, if saving replaces it. A shop has only one. */
type FormPeriod = Period & {replaced?: Period};

/** Returns the days with which the form begins: the season, the shop's present holiday, today, or none. */
function getInitialPeriod({noBackButton, fromHolidayPopup}: Params): FormPeriod {
  const now = new Date();
  const shop = getStore().getState().restaurant.value;
  // The owner may have set a holiday on another device.
  const current = currentHoliday(shop, now);
  const season = fromHolidayPopup ? getRemoteConfigValue('holidayPopup').defaultDate : undefined;
  const closesInSeason = Boolean(current.end) && closesInHoliday(shop, season);
  if (season && !closesInSeason) return {...seasonPeriod(season, isImproved(), now), replaced: current};
  return noBackButton && !current.end ? {start: now} : current;
}

/** Returns the last day of the holiday. It is the first day, until the user chooses a later one. */
function getLastDay({start, end}: Period): Date | undefined {
  if (!start) return end;
  return end && end > start ? end : start;
}

/** Sets the shop's holiday, in whole days. */
const Holiday: Screen<Params | undefined> = ({navigation, route}) => {
  const dispatch = useAppDispatch();
  // Ignore the params of a deep link: only the app itself may decide how the user leaves the form.
  const [params] = useState<Params>((!route.path && route.params) || {});
  // The managed shop may change while the form is open, by a notice about another shop.
  const shop = useRestaurant();
  const id = shop?.id;
  const formId = useId();
  const [opened] = useState(shop);
  const [period, setPeriod] = useState(() => getInitialPeriod(params));
  const {start, replaced} = period;
  const end = getLastDay(period);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const guard = useRef<ConfirmBack>(null);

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
        if (params.updateHolidayStorage && !isImproved()) dispatch(actionsHolidayPopup.saveMayAskAgain(true, id));
        if (businessSelectors.isChain(getStore().getState())) navigation.goBack();
        else backKey.exitApp();
        return true;
      });
    }, [dispatch, id, navigation, params]),
  );

  const [save, isSaving] = useOneAtATime(async () => {
    const savedShop = opened ?? shop;
    if (!start || !end || !savedShop) return;
    const serverPeriod = toServerPeriod(start, end, getDeliveryHours(savedShop));
    const [, failure] = await execPromise(dispatch(saveHoliday(savedShop, serverPeriod, formId)));
    if (failure) return;
    if (isImproved()) dispatch(actionsHolidayPopup.saveMayAskAgain(false, id));
    if (params.popTo) guard.current?.navigate(params.popTo);
    else guard.current?.back();
  });

  const submit = () => {
    setIsSubmitted(true);
    if (!start || !end) return;
    if (!replaced?.end || includesDays({start, end}, replaced)) {
      save();
      return;
    }
    const days = [replaced.start, replaced.end].map(date => formatDate(date)).join(' - ');
    dispatch(
      actionsAlert.setCustomAlert(
        t('workingHour.holiday.replace.title'),
        t('workingHour.holiday.replace.description', {days}),
        [
          {text: t('workingHour.holiday.replace.keep'), onPress: () => setPeriod({...replaced, replaced})},
          {text: t('common.confirm'), onPress: () => save()},
        ],
      ),
    );
  };

  const today = dateLib().toDate();
  const getError = (date?: Date) => (isSubmitted && !date ? t('holiday.selectDate') : undefined);
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.form}>
        <ShopName shop={shop} />
        <DayField
          day={start}
          errorMessage={getError(start)}
          label={t('holiday.startTitle')}
          minDate={today}
          onDone={date => setPeriod(current => ({...current, start: date}))}
          placeholder={t('holiday.startDate')}
          testID="holiday_start"
        />
        <DayField
          day={end}
          errorMessage={start && getError(end)}
          label={t('holiday.endTitle')}
          minDate={start ?? today}
          onDone={date => setPeriod(current => ({...current, end: date}))}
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
