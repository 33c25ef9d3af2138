/*
 * Lists an item's id as busy in the menu state while some work runs, by giving `whileFetching` a
 * pair of events in place of a flag.
 */
import type {AppDispatch} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventMenu} from '../state/menu';

const {addStatusChangeFetchingMenuId, removeStatusChangeFetchingMenuId} = eventMenu;

/** Disables the item's switch until `work` is done. */
export const whileItemIsBusy = <Result>(dispatch: AppDispatch, id: string, work: () => Promise<Result>) =>
  whileFetching(
    dispatch,
    isBusy => (isBusy ? addStatusChangeFetchingMenuId(id) : removeStatusChangeFetchingMenuId(id)),
    work,
  );
