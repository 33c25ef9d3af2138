import {useEffect, useEffectEvent} from 'react';
import {execPromise} from '@/base/execPromise';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useOpenOrder} from '../../../useOpenOrder';

/** Remembers on the device which orders staff have reported to support. */
export function useReportedMark() {
  const dispatch = useAppDispatch();
  const {id, claimed} = useOpenOrder();
  const reported = useAppSelector(state => state.storage.reportClickedByOrderId);
  const save = (next: Record<string, boolean>) =>
    execPromise(dispatch(actionsStorage.set('reportClickedByOrderId', next)));

  // Once the platform has paid compensation for the order, the mark isn't needed any more.
  const isSettled = Boolean(claimed && reported[id]);
  const removeMark = useEffectEvent(() => {
    const {[id]: _settled, ...others} = reported;
    save(others);
  });
  useEffect(() => {
    if (isSettled) removeMark();
  }, [isSettled]);
  return {isReported: Boolean(reported[id]), markReported: () => save({...reported, [id]: true})};
}
