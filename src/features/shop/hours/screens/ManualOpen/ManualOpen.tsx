import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {addClosureMargin} from '@/shared/shop/businessDay';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {findAskedHours, planLateOpening} from '@/shared/shop/openingQuestion';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {Message} from '@/ui/Message';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {FontSize, FontWeight, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useBackLeavesApp} from '@/ui/useBackLeavesApp';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {ShopName} from '../../ShopName';
import {OpeningPicture} from './OpeningPicture';

const track = (category: string) => customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'manualOpen'});

/** `send` resolves with true if the server has accepted the answer. `successEvent` is the analytics event for that. */
type Answer = {send: () => Promise<boolean>; successEvent: string};

function createQuestion(shop?: Business) {
  const askedAt = new Date();
  return {askedAt, hours: findAskedHours(getDeliveryHours(shop), askedAt)};
}

/** Asks staff whether the shop opens today. The page closes once staff have answered, here or on another device. */
const ManualOpen: Screen = () => {
  const dispatch = useAppDispatch();
  const [business] = useState(() => getStore().getState().restaurant.value);
  const [{askedAt, hours}, setQuestion] = useState(() => createQuestion(business));
  const id = business?.id;
  const leaveScreen = useLeaveScreen();
  // Users with a single shop must answer before they can use the shop's home, so the back key leaves the app.
  useBackLeavesApp(!useAppSelector(businessSelectors.isChain));

  const leave = () => {
    dispatch(actionsNotification.removeManualOpenNotification(id));
    leaveScreen();
  };
  /**
   * True once this page has sent an answer. An answer can take two requests, and the server stops asking after the
   * first one. So from then on, the page only closes when the whole answer has worked.
   */
  const hasSentAnswer = useRef(false);
  /** If the page is left open overnight, it asks about the next day. */
  const updateQuestion = () => {
    const next = createQuestion(business);
    if (next.hours.start.getTime() === hours.start.getTime()) return;
    setQuestion(next);
    hasSentAnswer.current = false;
  };
  const isAnsweredElsewhere = async () => {
    if (!id || hasSentAnswer.current) return false;
    const shop = await dispatch(reloadBusiness(id));
    return Boolean(shop && !shop.businessSetting?.showPopupManualOpen);
  };
  const isStillAsked = useLeaveWhenOver(() => {
    updateQuestion();
    return isAnsweredElsewhere();
  }, leave);

  /** Sends an answer, and closes the page if the answer has worked. If not, `send` has already shown an alert. */
  const [sendAnswer, isSending] = useOneAtATime(async ({send, successEvent}: Answer) => {
    if (!(await isStillAsked())) {
      // Staff have already answered on another device. Say so, since the answer from this page isn't sent.
      dispatch(actionsToast.show(t('workingHour.manualOpen.answered')));
      return;
    }
    hasSentAnswer.current = true;
    if (!(await send())) return;
    track(successEvent);
    leave();
  });

  const openAsNormal = () => {
    stopForcedCloseSound();
    track('openNormal');
    if (!id) return;
    sendAnswer({send: () => dispatch(actionsDeliverySwitch.answerOpening(id)), successEvent: 'openNormalSuccess'});
  };

  /** Keeps the shop closed until the picked time. */
  const onForceClose = (picked: Date) => {
    stopForcedCloseSound();
    track('openLate');
    const plan = planLateOpening(picked, hours, askedAt, new Date());
    if (!plan || !id) return;
    if ('refusal' in plan) {
      dispatch(actionsAlert.setCustomAlert(t(`workingHour.manualOpen.error_${plan.refusal}`)));
      return;
    }
    const send = () => dispatch(actionsDeliverySwitch.answerOpening(id, plan.closedFor));
    sendAnswer({send, successEvent: 'openLateSuccess'});
  };

  const stayClosed = () => {
    stopForcedCloseSound();
    track('shopClose');
    const isOver = hours.end.getTime() <= Date.now();
    if (isOver && isFeatureFlagEnabled('dpq.omx-app.validate-manual-open-diff.allowed-version')) {
      leave();
    } else if (id) {
      const closedFor = addClosureMargin(getDeliveryHours(business), hours.end) - Date.now();
      const send = () => dispatch(actionsDeliverySwitch.answerOpening(id, closedFor));
      sendAnswer({send, successEvent: 'shopCloseSuccess'});
    }
  };

  const {slots, start} = hours;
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
