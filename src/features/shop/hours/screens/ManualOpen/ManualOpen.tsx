/*
 * Shows the hours in question and turns the answer of staff into a request. `useOpeningQuestion`
 * supplies the shop, its hours and the moment of asking, and also sends the answer or leaves the
 * page. The three handlers first stop the sound and track the choice, then work out for how long
 * the shop stays closed, if at all. That length counts from now in milliseconds, so it has to be
 * computed at the press and not while rendering.
 */
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {addClosureMargin} from '@/shared/shop/businessDay';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {planLateOpening} from '@/shared/shop/openingQuestion';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {Message} from '@/ui/Message';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {FontSize, FontWeight, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useBackLeavesApp} from '@/ui/useBackLeavesApp';
import {ShopName} from '../../ShopName';
import {OpeningPicture} from './OpeningPicture';
import {trackAnswer, useOpeningQuestion} from './useOpeningQuestion';

/** Asks staff whether the shop opens today. The page closes once staff have answered, here or on another device. */
const ManualOpen: Screen = () => {
  const dispatch = useAppDispatch();
  // Users with a single shop must answer before they can use the shop's home, so the back key leaves the app.
  useBackLeavesApp(!useAppSelector(businessSelectors.isChain));
  // The page keeps no state of its own. If the hook asks anew, say on the next morning, `askedAt`
  // and `hours` change together, and with them the text, the picker and what the answers close.
  // The picker uses `askedAt` as its key, so it is mounted again and drops the old day.
  const {business, askedAt, hours, sendAnswer, isSending, leave} = useOpeningQuestion();

  // Sends no `closedFor`: the shop opens at its usual time.
  const openAsNormal = () => {
    stopForcedCloseSound();
    trackAnswer('openNormal');
    sendAnswer({successEvent: 'openNormalSuccess'});
  };

  /** Opens late: keeps the shop closed until the picked time. */
  const onForceClose = (picked: Date) => {
    // Comes before the checks, so the sound also stops if the picked time is refused.
    stopForcedCloseSound();
    trackAnswer('openLate');
    // The plan has three outcomes: none, a refusal, or the length of the closing. The current time
    // is passed besides `askedAt`, because staff may answer long after the page has asked.
    const plan = planLateOpening(picked, hours, askedAt, new Date());
    if (!plan || !business) return;
    // The refusal is part of the text's key, so a new kind of refusal needs a translation of its
    // own. Nothing is sent and the page stays open, so staff can pick another time.
    if ('refusal' in plan) {
      dispatch(actionsAlert.setCustomAlert(t(`workingHour.manualOpen.error_${plan.refusal}`)));
      return;
    }
    sendAnswer({closedFor: plan.closedFor, successEvent: 'openLateSuccess'});
  };

  // Keeps the shop closed for the rest of the hours in question, not just for the current slot.
  const stayClosed = () => {
    stopForcedCloseSound();
    trackAnswer('shopClose');
    // The end itself counts as over: with hours until 21:00, this is true from 21:00 sharp.
    const isOver = hours.end.getTime() <= Date.now();
    // With this flag, the page just closes once the shop's hours are over, since there is nothing left to close.
    if (isOver && isFeatureFlagEnabled('dpq.omx-app.validate-manual-open-diff.allowed-version')) {
      // Leaves without sending anything, so the closing stored for the shop stays as it is.
      leave();
      return;
    }
    // The closing lasts a little longer than the hours. With an end at 21:00 and a margin of half
    // an hour, an answer at 09:30 closes the shop until 21:30, which is 12 hours or 43,200,000 ms.
    const closedFor = addClosureMargin(getDeliveryHours(business), hours.end) - Date.now();
    sendAnswer({closedFor, successEvent: 'shopCloseSuccess'});
  };

  // `start` sets the picker's first value unless the question came later: hours from 09:00, asked
  // about at 09:30, begin at 09:30.
  const {slots, start} = hours;
  // The first slot names the day for all of them, even if the last one ends after midnight.
  // Without slots, the weekday and the hours stay empty.
  const weekday = slots[0] ? getHumanDay(slots[0].day) : '';
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <ShopName shop={business} />
        <Message title={t('workingHour.manualOpen.isOpen')} text={t('workingHour.manualOpen.confirmation')} />
        <AppText fontWeight="Bold" fontSize="S18" textAlign="center" testID="manualOpen_slot">
          {`${weekday} ${slots.map(({from, to}) => `${from} - ${to}`).join(', ')}`}
        </AppText>
        <View style={styles.answers}>
          <AppButton text={t('workingHour.manualOpen.normal')} onPress={openAsNormal} testID="manualOpen_normal" />
          <CustomDatePicker
            key={askedAt.getTime()}
            androidMode="time"
            iosMode="time"
            minuteInterval={30}
            initialDate={start > askedAt ? start : askedAt}
            onDone={onForceClose}
            testID="manualOpen_late"
          >
            <View style={styles.late}>
              <AppText style={styles.lateText}>{t('workingHour.manualOpen.late')}</AppText>
            </View>
          </CustomDatePicker>
          <AppButton
            mode="flat"
            text={t('workingHour.manualOpen.closed')}
            onPress={stayClosed}
            testID="manualOpen_closed"
          />
        </View>
        <OpeningPicture width="100%" height={undefined} style={[styles.picture]} />
      </ScrollView>
      <Saving visible={isSending} />
    </CustomSafeAreaView>
  );
};

/**
 * `late` draws its own button, since the date picker wraps the view that opens it. The picture
 * gets its height from `aspectRatio` alone: a width of 300 gives 200.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 480,
    gap: Space.S8,
    padding: Space.S24,
  },
  answers: {gap: Space.S12, marginVertical: Space.S16},
  late: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderRadius: Radius.R8,
    backgroundColor: Orange[100],
  },
  lateText: {...FontWeight.Medium, ...FontSize.S18, color: Orange[600]},
  picture: {aspectRatio: 240 / 160},
});

export default ManualOpen;
