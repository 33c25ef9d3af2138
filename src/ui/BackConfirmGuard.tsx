import {CommonActions, type ParamListBase} from '@react-navigation/core';
import {type NavigationProp, useNavigation, usePreventRemove, useRoute} from '@react-navigation/native';
import {type Ref, useEffect, useImperativeHandle, useRef, useState} from 'react';

import {holdWay, mayHold} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {manageAgain} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {beginChoice} from '@/store/operations/manageBusiness';
import {useRestaurant} from '@/store/useRestaurant';
import {useLeaveScreen} from './useLeaveScreen';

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

/** Put it inside a form's screen: it asks before the screen goes with unsaved input. Draws nothing. */
export function BackConfirmGuard({enabled, ref}: Props) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const leaveScreen = useLeaveScreen();
  const isReleased = useRef(false);
  const [shop] = useState(useRestaurant());

  useEffect(() => {
    isReleased.current = false;
  }, [enabled]);

  usePreventRemove(enabled, ({data: {action}}) => {
    // A save whose answer comes late closes the form while the question still stands.
    const isThere = () => navigation.getState().routes.some(route => route.key === key);
    // An action that was held isn't held again.
    const goOn = () => navigation.dispatch(action);
    // A notice manages its shop, or begins to, before it opens that one's home: who stays here stays with the form's.
    const stay = () => {
      beginChoice();
      dispatch(manageAgain(shop));
    };
    if (isReleased.current || !mayHold()) {
      goOn();
      return;
    }
    const beginAgain = holdWay();
    const leave = () => {
      if (!isThere()) return;
      isReleased.current = true;
      (beginAgain ?? goOn)();
      isReleased.current = false;
    };
    dispatch(
      actionsAlert.setCustomAlert(t('back_confirm.title'), t('back_confirm.body'), [
        {text: t('back_confirm.cancel'), onPress: stay},
        {text: t('back_confirm.confirm'), onPress: leave},
      ]),
    );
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
      navigation.dispatch(CommonActions.navigate(name, params, {pop: true}));
    },
  }));

  return null;
}
