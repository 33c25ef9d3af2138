import {useRef} from 'react';

import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

import {withAllBranches} from '../branches';
import {selectPosBusinesses} from '../posBusinesses';
import {type AddEmployeePage, actionsAddEmployePage, LOGIN_METHOD} from '../state/addEmployeePage';

type Choice = Pick<AddEmployeePage, 'invitationType' | 'businessIds'>;

/** Chooses all shops where this kind of access works. */
const getInitialChoice = (state: RootState, mode: AddEmployeePage['mode']): Choice =>
  mode === 'ALL'
    ? {
        invitationType: LOGIN_METHOD.PHONE,
        businessIds: {value: withAllBranches(state.namespace.businessList.value.data)},
      }
    : {invitationType: LOGIN_METHOD.PIN, businessIds: {value: selectPosBusinesses(state)}};

/**
 * Returns the chosen kind of access, and a function that changes it. Each kind keeps its own login method and shops, so
 * they return if the user switches back.
 */
export function useAccessMode() {
  const chosen = useAppSelector(state => state.ui.addEmployeePage.mode);
  const otherModeChoice = useRef<Choice>(undefined);
  const choose = (mode: AddEmployeePage['mode']) => {
    const {dispatch, getState} = getStore();
    const {mode: previousMode, invitationType, businessIds} = getState().ui.addEmployeePage;
    if (mode === previousMode) return;
    const choice = otherModeChoice.current ?? getInitialChoice(getState(), mode);
    dispatch(actionsAddEmployePage.setAddEmployeePage({mode, ...choice}));
    otherModeChoice.current = {invitationType, businessIds};
  };
  return [chosen, choose] as const;
}
