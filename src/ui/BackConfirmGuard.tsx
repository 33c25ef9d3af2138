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
import {holdPage} from './browserPage';
import {useIsBeingSaved} from './Saving';
import {useLeaveScreen, useLeaveSteps} from './useLeaveScreen';

/** For leaving after a successful save, without the question. */
export type ConfirmBack = {
  back: () => void;
  navigate: (name: string, params?: object) => void;
  /** For any other way out. */
  release: () => void;
};

type Props = {
  /** Whether there is input that would be lost. */
  enabled: boolean;
  ref?: Ref<ConfirmBack>;
};

/**
 * Put it inside a form's screen: it asks before the screen goes with unsaved input, and has a browser ask before the page
 * does. Draws nothing.
 */
export function BackConfirmGuard({enabled, ref}: Props) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const leaveScreen = useLeaveScreen();
  const leaveSteps = useLeaveSteps();
  const isReleased = useRef(false);
  const [shop] = useState(useRestaurant());
  const question = useRef<AlertButton[]>(undefined);
  const isBeingSaved = useIsBeingSaved();

  // A notice that leads to another shop has made it the managed one before the form could ask. Who stays in the form
  // manages the form's shop again.
  const stay = () => {
    beginShopChoice();
    dispatch(manageAgain(shop));
  };
  const withdraw = useEffectEvent(() => {
    if (!question.current || !isUnanswered(getStore().getState().customAlert, question.current)) return;
    dispatch(actionsAlert.closeCustomAlert(question.current));
    stay();
  });
  useEffect(() => {
    isReleased.current = false;
    // A save that was under way may end while staff are still being asked.
    return () => withdraw();
  }, [enabled]);
  useEffect(() => (enabled ? holdPage() : undefined), [enabled]);
  // Where it has failed, staff stay with what they have typed.
  useEffect(() => () => withdraw(), [isBeingSaved]);

  usePreventRemove(enabled, ({data: {action}}) => {
    if (isClosingBelowOrders()) return;
    // A save whose answer comes late closes the form while the question still stands.
    const isThere = () => navigation.getState().routes.some(route => route.key === key);
    // React Navigation lets an action pass that was held once.
    const goOn = () => navigation.dispatch(action);
    if (isReleased.current || !canHoldNavigation(key)) {
      goOn();
      return;
    }
    const beginAgain = holdNavigation(key);
    const leave = () => {
      question.current = undefined;
      if (isThere()) (beginAgain ?? goOn)();
    };
    question.current = [
      {text: t(isBeingSaved ? 'back_confirm.saving.stay' : 'back_confirm.cancel'), onPress: stay},
      {text: t('back_confirm.confirm'), onPress: leave},
    ];
    const [title, body] = isBeingSaved
      ? [t('back_confirm.saving.title'), t('back_confirm.saving.body')]
      : [t('back_confirm.title'), t('back_confirm.body')];
    dispatch(actionsAlert.setCustomAlert(title, body, question.current));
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
      else leaveSteps(name, params);
    },
  }));

  return null;
}
