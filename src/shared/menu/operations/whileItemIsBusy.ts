import type {AppDispatch} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventMenu} from '../state/menu';

const {addStatusChangeFetchingMenuId, removeStatusChangeFetchingMenuId} = eventMenu;

/** Keeps an item's switch from being turned for as long as the work takes. */
export const whileItemIsBusy = <Result>(dispatch: AppDispatch, id: string, work: () => Promise<Result>) =>
  whileFetching(
    dispatch,
    isBusy => (isBusy ? addStatusChangeFetchingMenuId(id) : removeStatusChangeFetchingMenuId(id)),
    work,
  );
