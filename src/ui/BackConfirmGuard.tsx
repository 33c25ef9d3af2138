import {CommonActions, type ParamListBase} from '@react-navigation/core';
import {type NavigationProp, useNavigation, usePreventRemove, useRoute} from '@react-navigation/native';
import {type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';

import {isClosingBelowOrders} from '@/base/navigate';
import {canHoldNavigation, holdNavigation} from '@/base/unsavedCheck';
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
import {useCloseFormInBackground} from './useCloseFormInBackground';
import {useLeaveScreen} from './useLeaveScreen';

/** Closes the form after a save, without asking about unsaved input. */
export type BackGuardHandle = {
  back: () => void;
  navigate: (name: string, params?: object) => void;
  /** Lets the form close without a question. For callers that close the form themselves. */
  release: () => void;
};

type Props = {
  /**
   * True while the form has unsaved input. Compare the data that the form would send, not the state of its fields: the
   * state also holds error messages.
   */
  enabled: boolean;
  ref?: Ref<BackGuardHandle>;
};

/**
 * Asks staff before a form with unsaved input closes, and before a browser closes or reloads the page. Draws nothing,
 * so it can be anywhere inside the form's screen. After a save, close the form by the functions of `ref`.
 */
export function BackConfirmGuard({enabled, ref}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const leaveScreen = useLeaveScreen();
  const closeInBackground = useCloseFormInBackground();
  const isReleased = useRef(false);

  // After a save, the form may close without asking until `enabled` changes.
  useEffect(() => {
    isReleased.current = false;
  }, [enabled]);
  useEffect(() => (enabled ? confirmBeforeUnload() : undefined), [enabled]);
  const askBeforeLeaving = useLeaveQuestion(enabled);

  usePreventRemove(enabled, ({data: {action}}) => {
    // When today's orders open, the app closes old screens below them. A form with unsaved input stays open there,
    // without a question.
    if (isClosingBelowOrders()) return;
    // React Navigation prevents each action only once, so this time the form closes.
    const repeatAction = () => navigation.dispatch(action);
    const mayAsk = !isReleased.current && canHoldNavigation(key);
    if (!mayAsk) {
      repeatAction();
      return;
    }
    // A press may close the form and then open another page, by `runWithUnsavedCheck`. This stops both steps. They run
    // again once staff agree to leave the form.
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

/**
 * Returns a function that shows an alert: does the user want to leave the form? If so, the alert calls `leave`. It
 * closes by itself when `enabled` changes, or when a save begins or ends.
 */
function useLeaveQuestion(enabled: boolean) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const presentShop = useRestaurant();
  const [formShop] = useState(presentShop);
  const isBeingSaved = useIsBeingSaved();
  /** The buttons of the open alert. They tell this alert from others. */
  const alertButtons = useRef<AlertButton[]>(undefined);

  // If staff press a notice about another shop, the app switches to that shop before the form can ask. So if staff stay
  // in the form, switch back to the form's shop.
  const stayInForm = () => {
    // If the other shop is still loading, this keeps it from opening.
    beginShopChoice();
    dispatch(manageAgain(formShop));
  };

  const closeAlert = useEffectEvent(() => {
    const buttons = alertButtons.current;
    if (!buttons || !isAlertStillOpen(getStore().getState().customAlert, buttons)) return;
    dispatch(actionsAlert.closeCustomAlert(buttons));
    stayInForm();
  });
  // When a save begins or ends, the text of an open alert no longer fits, so the cleanup closes the alert. If the save
  // has failed, staff stay in the form.
  useEffect(() => () => closeAlert(), [enabled, isBeingSaved]);

  return (leave: () => void) => {
    const leaveIfOpen = () => {
      alertButtons.current = undefined;
      // A save may have closed the form while the alert was open.
      const isFormOpen = navigation.getState().routes.some(route => route.key === key);
      if (isFormOpen) leave();
    };
    alertButtons.current = [
      {text: t(isBeingSaved ? 'back_confirm.saving.stay' : 'back_confirm.cancel'), onPress: stayInForm},
      {text: t('back_confirm.confirm'), onPress: leaveIfOpen},
    ];
    const title = t(isBeingSaved ? 'back_confirm.saving.title' : 'back_confirm.title');
    const body = t(isBeingSaved ? 'back_confirm.saving.body' : 'back_confirm.body');
    dispatch(actionsAlert.setCustomAlert(title, body, alertButtons.current));
  };
}
