import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';

import {goBack} from '@/base/navigate';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {Permission} from '@/store/permission';

import {WaitingPage} from './WaitingPage';

type Props = {
  scope: Permission;
  children: ReactNode;
  /** Takes the place of the way back and its dialog. */
  refusal?: ReactNode;
};

/**
 * `PermissionWrapper` for a whole screen, which a link can open too: whoever lacks the right goes back, once, and reads
 * why. It asks when the screen opens. Another shop later takes no half-filled form away.
 */
export function PermissionRoute({scope, children, refusal}: Props) {
  const dispatch = useAppDispatch();
  const {currentData: permissions, isSuccess, isFetching, isError, refetch} = usePermissions();
  const [answer, setAnswer] = useState<'allowed' | 'refused'>();
  const isKnown = permissions.length > 0 || (isSuccess && !isFetching);
  if (!answer && isKnown) setAnswer(permissions.includes(scope) ? 'allowed' : 'refused');

  const refuse = useEffectEvent(() => {
    if (refusal) return;
    goBack();
    dispatch(actionsAlert.refuseEdit());
  });
  useEffect(() => {
    if (answer === 'refused') refuse();
  }, [answer]);

  if (answer === 'refused' && refusal) return refusal;
  return answer === 'allowed' ? children : <WaitingPage hasFailed={isError} retry={refetch} />;
}
