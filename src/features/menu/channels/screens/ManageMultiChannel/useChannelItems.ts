import {useEffect, useLayoutEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {ChannelItem} from '../../channelItem';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {eventManageMultiChannelPage} from '../../state/manageMultiChannelPage';
import type {MultiChannel} from '../../state/multiChannel';

const {setManageMultiChannelPage, resetManageMultiChannelPage} = eventManageMultiChannelPage;

/**
 * Returns the items in the form. An existing channel first shows `menus`, and then its items from the server. Staff may
 * only save after that: items that aren't in the form would be removed from the channel.
 */
export function useChannelItems(channel: MultiChannel | undefined, menus: ChannelItem[]) {
  const dispatch = useAppDispatch();
  const items = useAppSelector(({ui}) => ui.manageMultiChannelPage.menuPrices);
  const [openedItems, setOpenedItems] = useState(menus);
  // Always the same array: with another one, `saveMergedChanges` forgets earlier tries.
  const [noItems] = useState<ChannelItem[]>([]);
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>(channel ? 'loading' : 'loaded');

  useLayoutEffect(() => {
    dispatch(setManageMultiChannelPage({menuPrices: openedItems}));
    return () => void dispatch(resetManageMultiChannelPage());
  }, [dispatch, openedItems]);

  useEffect(() => {
    if (!channel || state !== 'loading') return undefined;
    let isStale = false;
    const load = actionsMultiChannel.getMultiChannelById(channel.restaurantId, channel.id);
    void execPromise(dispatch(load)).then(([loaded]) => {
      if (isStale) return;
      if (loaded) setOpenedItems(loaded.menus);
      setState(loaded ? 'loaded' : 'failed');
    });
    return () => {
      isStale = true;
    };
  }, [dispatch, channel, state]);

  return {
    items,
    // On the server, a new channel has no items yet.
    serverItems: channel ? openedItems : noItems,
    state,
    retry: () => setState('loading'),
    isChanged: state === 'loaded' && !hasEqualContent(items, openedItems),
  };
}
