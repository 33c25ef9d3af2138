import {useId, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {saveHoliday} from '@/shared/shop/operations/holiday';
import {actionsHolidayPopup} from '@/shared/shop/operations/holidayPopup';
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
import {getLastDay, includesDays, type Period, toServerPeriod} from './holidayPeriod';
import {isPopupImproved} from './isPopupImproved';
import {suggestPeriod} from './suggestPeriod';
import {useNoBackButton} from './useNoBackButton';

// The holiday of a shop is the days on which it closes. Before a public holiday, a popup asks whether the shop closes.

type Params = {
  /** Hides the back button. The device's back key still closes the form, or leaves the app. */
  noBackButton?: boolean;
  /** Lets the popup about the public holiday ask again if the user leaves the form by the back key. */
  updateHolidayStorage?: boolean;
  /** True if the popup has opened the form. The form then suggests the days of the public holiday. */
  fromHolidayPopup?: boolean;
  /** Unused. The screen to open after saving. By default, the form goes back. */
  popTo?: string;
};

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

  useNoBackButton(navigation, shopId, params);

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
