import {useRef, useState} from 'react';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {findAskedHours} from '@/shared/shop/openingQuestion';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {actionsToast} from '@/ui/operations/toast';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';

export const trackAnswer = (category: string) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'manualOpen'});

function createQuestion(shop?: Business) {
  const askedAt = new Date();
  return {askedAt, hours: findAskedHours(getDeliveryHours(shop), askedAt)};
}

type Answer = {
  /** For how many milliseconds the shop stays closed. Without it, the shop opens as normal. */
  closedFor?: number;
  /** The analytics event for an accepted answer. */
  successEvent: string;
};

/**
 * Returns the question whether the managed shop opens today, and functions to answer it and to leave the page. The page
 * closes by itself once staff have answered, here or on another device.
 */
export function useOpeningQuestion() {
  const dispatch = useAppDispatch();
  const [business] = useState(() => getStore().getState().restaurant.value);
  const [{askedAt, hours}, setQuestion] = useState(() => createQuestion(business));
  const id = business?.id;
  const leaveScreen = useLeaveScreen();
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
  const askAboutNextDay = () => {
    const next = createQuestion(business);
    const isSameDay = next.hours.start.getTime() === hours.start.getTime();
    if (isSameDay) return;
    setQuestion(next);
    hasSentAnswer.current = false;
  };
  const isAnsweredElsewhere = async () => {
    if (!id || hasSentAnswer.current) return false;
    const shop = await dispatch(reloadBusiness(id));
    return Boolean(shop && !shop.businessSetting?.showPopupManualOpen);
  };
  const isStillAsked = useLeaveWhenOver(() => {
    askAboutNextDay();
    return isAnsweredElsewhere();
  }, leave);

  const [send, isSending] = useOneAtATime(async ({shopId, closedFor, successEvent}: Answer & {shopId: number}) => {
    if (!(await isStillAsked())) {
      // Staff have already answered on another device. Say so, since the answer from this page isn't sent.
      dispatch(actionsToast.show(t('workingHour.manualOpen.answered')));
      return;
    }
    hasSentAnswer.current = true;
    // If the answer fails, `answerOpening` shows an alert, and the page stays open.
    const isAccepted = await dispatch(actionsDeliverySwitch.answerOpening(shopId, closedFor));
    if (!isAccepted) return;
    trackAnswer(successEvent);
    leave();
  });
  const sendAnswer = (answer: Answer) => {
    if (id) send({...answer, shopId: id});
  };
  return {business, askedAt, hours, sendAnswer, isSending, leave};
}
