import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef} from 'react';

import {navigate} from '@/base/navigate';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {trackingArgs} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';

export function openAnnouncement(announcement: Announcement, index: number) {
  if (announcement.category) announcementTracker.clickAnnouncementList(...trackingArgs(announcement, index));
  navigate('announcementDetail', {index, data: announcement});
}

const openById =
  (id: string): AppThunk =>
  (_dispatch, getState) => {
    const {items} = getState().announcement.value;
    const index = items.findIndex(item => String(item.id) === String(id));
    const announcement = items[index];
    if (announcement) openAnnouncement(announcement, index);
  };

/**
 * Returns a function that opens the announcement of a notification, unless staff have left the inbox. Call it when the
 * list is loaded.
 */
export function useOpenNotified(params: {id?: string} | undefined) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const notifiedId = useRef<string>(undefined);
  // Each notification brings new `params`, even for the same announcement.
  useEffect(() => {
    notifiedId.current = params?.id;
  }, [params]);
  // Not in the effect above, which would then set the id again when staff come back.
  useEffect(() => {
    if (!isFocused) notifiedId.current = undefined;
  }, [isFocused]);
  return () => {
    if (notifiedId.current !== undefined) dispatch(openById(notifiedId.current));
  };
}
