import {CommonActions, type ParamListBase} from '@react-navigation/core';
import {type NavigationProp, useNavigation, usePreventRemove, useRoute} from '@react-navigation/native';
import {type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';

import {canHoldNavigation, holdNavigation, isClosingBelowOrders} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {manageAgain} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {beginShopChoice} from '@/store/operations/switchToBusiness';
import {type AlertButton, isUnanswered} from '@/store/state/customAlert';
import {useRestaurant} from '@/store/useRestaurant';
import {confirmBeforeUnload} from './browserPage';
import {useIsBeingSaved} from './Saving';
import {useCloseFormInBackground, useLeaveScreen} from './useLeaveScreen';

/** Leaves the form after a successful save, without asking about unsaved input. */
export type ConfirmBack = {
  back: () => void;
  navigate: (name: string, params?: object) => void;
  /** Only allows the form to close. For callers that leave it in another way. */
  release: () => void;
};

type Props = {
  /** True while the form has input that would be lost. */
  enabled: boolean;
  ref?: Ref<ConfirmBack>;
};

/**
 * Asks before a form with unsaved input closes, and makes a browser ask before the page is closed or reloaded. Put it
 * anywhere inside the form's screen: it draws nothing. After a save, leave by its `ref`.
 */
export function BackConfirmGuard({enabled, ref}: Props) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const leaveScreen = useLeaveScreen();
  const closeInBackground = useCloseFormInBackground();
  const isReleased = useRef(false);
  const [shop] = useState(useRestaurant());
  /** The buttons of the open question. They identify its alert in the store. */
  const questionButtons = useRef<AlertButton[]>(undefined);
  const isBeingSaved = useIsBeingSaved();

  // If a notice leads to another shop, the app switches to that shop before the form can ask. So staying in the form
  // switches back to the form's own shop.
  const stay = () => {
    beginShopChoice();
    dispatch(manageAgain(shop));
  };
  const closeQuestion = useEffectEvent(() => {
    const buttons = questionButtons.current;
    if (!buttons || !isUnanswered(getStore().getState().customAlert, buttons)) return;
    dispatch(actionsAlert.closeCustomAlert(buttons));
    stay();
  });

  // Depends on `enabled` alone: a released form stays released until its input changes between saved and unsaved.
  useEffect(() => {
    isReleased.current = false;
  }, [enabled]);
  useEffect(() => (enabled ? confirmBeforeUnload() : undefined), [enabled]);
  // If a save ends while the question is open, the question is out of date. After a failed save staff stay in the form.
  useEffect(() => () => closeQuestion(), [enabled, isBeingSaved]);

  const askBeforeLeaving = (leave: () => void) => {
    const leaveIfOpen = () => {
      questionButtons.current = undefined;
      // A save with a late response may have closed the form while the question was open.
      const isFormOpen = navigation.getState().routes.some(route => route.key === key);
      if (isFormOpen) leave();
    };
    questionButtons.current = [
      {text: t(isBeingSaved ? 'back_confirm.saving.stay' : 'back_confirm.cancel'), onPress: stay},
      {text: t('back_confirm.confirm'), onPress: leaveIfOpen},
    ];
    const title = t(isBeingSaved ? 'back_confirm.saving.title' : 'back_confirm.title');
    const body = t(isBeingSaved ? 'back_confirm.saving.body' : 'back_confirm.body');
    dispatch(actionsAlert.setCustomAlert(title, body, questionButtons.current));
  };

  usePreventRemove(enabled, ({data: {action}}) => {
    // Opening today's orders closes older pages below the list. The form stays there, without a question.
    if (isClosingBelowOrders()) return;
    // React Navigation doesn't prevent the same action a second time.
    const repeatAction = () => navigation.dispatch(action);
    if (isReleased.current || !canHoldNavigation(key)) {
      repeatAction();
      return;
    }
    // If the action is one step of `runWithUnsavedCheck`, leaving the form repeats all steps.
    const repeatSteps = holdNavigation(key);
    askBeforeLeaving(repeatSteps ?? repeatAction);
  });

  const release = () => {
    isReleased.current = true;
  };
  useImperativeHandle(ref, () => ({
    release,
    back() {
      release();
      leaveScreen();
    },
    navigate(name, params) {
      release();
      if (navigation.isFocused()) navigation.dispatch(CommonActions.navigate(name, params, {pop: true}));
      else closeInBackground(name, params);
    },
  }));

  return null;
}
