import {useEffect, useEffectEvent, useState} from 'react';

import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {eventSearchMenuItems} from '@/shared/menu/state/searchMenuItems';
import {useMenuSearchText} from '@/shared/menu/useMenuSearchText';
import {useAppDispatch} from '@/store/hooks';

import {useDeviceSearch} from './useDeviceSearch';

/** How long the search waits after the last typed character. */
const PAUSE_MS = {device: 300, server: 500};

/** Searches for the typed text: on the device if it has the whole menu, else on the server. */
export function useMenuSearch(businessId: number | undefined) {
  const dispatch = useAppDispatch();
  const searchOnDevice = useDeviceSearch(businessId);
  // False at the opening, so that the empty text isn't searched.
  const [hasTyped, setHasTyped] = useState(false);
  const [searchedText, setSearchedText] = useState('');

  const [text, setText, searchUnlessReplaced] = useMenuSearchText(async searched => {
    if (searchOnDevice) {
      // Responses to earlier searches on the server are stale now.
      dispatch(eventSearchMenuItems.setRequestId(undefined));
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: searchOnDevice(searched)}));
    } else if (businessId) {
      await dispatch(actionsSearchMenuItems.getSearchMenu(businessId, searched));
    }
  });
  const searchCurrentText = useEffectEvent(() => searchUnlessReplaced(text));

  // Searches when staff pause typing. `searchedText` follows `text` when the search has ended.
  useEffect(() => {
    // On the device, an empty text keeps the last results.
    const keepsResults = searchOnDevice && !text;
    if (!hasTyped || !businessId || keepsResults) return undefined;
    let isTextCurrent = true;
    const run = async () => {
      await searchCurrentText();
      if (isTextCurrent) setSearchedText(text);
    };
    const timer = setTimeout(() => void run(), searchOnDevice ? PAUSE_MS.device : PAUSE_MS.server);
    return () => {
      isTextCurrent = false;
      clearTimeout(timer);
    };
  }, [hasTyped, businessId, searchOnDevice, text]);

  return {
    text,
    changeText: (typed: string) => {
      setHasTyped(true);
      setText(typed);
    },
    searchesOnDevice: searchOnDevice !== undefined,
    isSearching: text !== '' && text !== searchedText,
  };
}
