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
import {type AlertButton, isAlertStillOpen} from '@/store/state/customAlert';
import {useRestaurant} from '@/store/useRestaurant';
import {confirmBeforeUnload} from './browserPage';
import {useIsBeingSaved} from './Saving';
import {useCloseFormInBackground, useLeaveScreen} from './useLeaveScreen';

/** Leaves the form after a save, without asking. */
export type BackGuardHandle = {
  back: () => void;
  navigate: (name: string, params?: object) => void;
  /** Only allows leaving. For callers that close the form themselves. */
  release: () => void;
};

type Props = {
  /**
   * True while the form has unsaved input. Compare what it would send, not its fields: those also hold error messages.
   */
  enabled: boolean;
  ref?: Ref<BackGuardHandle>;
};

/**
 * Asks before a form with unsaved input closes, also before a browser closes or reloads the page. Put it anywhere
 * inside the form's screen: it draws nothing. After a save, leave by its `ref`.
 */
export function BackConfirmGuard({enabled, ref}: Props) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const leaveScreen = useLeaveScreen();
  const closeInBackground = useCloseFormInBackground();
  const isReleased = useRef(false);
  const [shop] = useState(useRestaurant());
  /** The buttons of the open question, which identify its alert. */
  const questionButtons = useRef<AlertButton[]>(undefined);
  const isBeingSaved = useIsBeingSaved();

  // A notice about another shop switches to that shop before the form can ask. Staying in the form switches back.
  const stay = () => {
    // Ends a switch that is still loading.
    beginShopChoice();
    dispatch(manageAgain(shop));
  };
  const closeQuestion = useEffectEvent(() => {
    const buttons = questionButtons.current;
    if (!buttons || !isAlertStillOpen(getStore().getState().customAlert, buttons)) return;
    dispatch(actionsAlert.closeCustomAlert(buttons));
    stay();
  });

  // After a save, the form may close without asking until `enabled` changes.
  useEffect(() => {
    isReleased.current = false;
  }, [enabled]);
  useEffect(() => (enabled ? confirmBeforeUnload() : undefined), [enabled]);
  // When a save ends, an open question no longer fits. After a failed save staff stay in the form.
  useEffect(() => () => closeQuestion(), [enabled, isBeingSaved]);

  const askBeforeLeaving = (leave: () => void) => {
    const leaveIfOpen = () => {
      questionButtons.current = undefined;
      // A save may have closed the form while the question was open.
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
    // Opening today's orders closes older pages below them. A form stays there, without a question.
    if (isClosingBelowOrders()) return;
    // React Navigation prevents each action only once.
    const repeatAction = () => navigation.dispatch(action);
    if (isReleased.current || !canHoldNavigation(key)) {
      repeatAction();
      return;
    }
    // If `runWithUnsavedCheck` has caused the action, leaving the form repeats all of its steps.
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
