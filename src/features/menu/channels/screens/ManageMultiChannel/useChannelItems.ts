import {useEffect, useLayoutEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {ChannelItem} from '../../channelItem';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {eventManageMultiChannelPage} from '../../state/manageMultiChannelPage';
import type {MultiChannel} from '../../state/multiChannel';

const {setManageMultiChannelPage, resetManageMultiChannelPage} = eventManageMultiChannelPage;

/**
 * The rows of the form. An existing channel shows those that are known of it until its own have come: only then may they
 * be changed and sent, as sending takes away what isn't among them.
 */
export function useChannelItems(channel: MultiChannel | undefined, menus: ChannelItem[]) {
  const dispatch = useAppDispatch();
  const items = useAppSelector(({ui}) => ui.manageMultiChannelPage.menuPrices);
  const [opened, setOpened] = useState(menus);
  const [noItems] = useState<ChannelItem[]>([]);
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>(channel ? 'loading' : 'loaded');

  useLayoutEffect(() => {
    dispatch(setManageMultiChannelPage({menuPrices: opened}));
    return () => void dispatch(resetManageMultiChannelPage());
  }, [dispatch, opened]);

  useEffect(() => {
    if (!channel || state !== 'loading') return undefined;
    let isStale = false;
    const load = actionsMultiChannel.getMultiChannelById(channel.restaurantId, channel.id);
    void execPromise(dispatch(load)).then(([loaded]) => {
      if (isStale) return;
      if (loaded) setOpened(loaded.menus);
      setState(loaded ? 'loaded' : 'failed');
    });
    return () => {
      isStale = true;
    };
  }, [dispatch, channel, state]);

  return {
    items,
    // A channel that this form has yet to make has none.
    storedItems: channel ? opened : noItems,
    state,
    retry: () => setState('loading'),
    isChanged: state === 'loaded' && !isSame(items, opened),
  };
}
