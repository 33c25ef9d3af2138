import {useIsFocused} from '@react-navigation/native';
import {useCallback, useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {notifications} from '@/device/notifications';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import type {AppThunk} from '@/store/types';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Orange} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {AnnouncementGroupListHeader} from '../../components/AnnouncementGroupListHeader';
import {AnnouncementItem} from '../../components/AnnouncementItem';
import {EmptyInbox} from '../../components/EmptyInbox';
import {actionsAnnouncement} from '../../operations/announcement';
import {createSeenReporter, trackingArgs} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';

function openAnnouncement(announcement: Announcement, index: number) {
  if (announcement.category) announcementTracker.clickAnnouncementList(...trackingArgs(announcement, index));
  navigate('announcementDetail', {index, data: announcement});
}

const loadInbox = (): AppThunk<Promise<void>> => dispatch => {
  fireAndForget(dispatch(actionsAnnouncement.getAnnouncementCategory()));
  return dispatch(actionsAnnouncement.getAnnouncements());
};

const noRows: Announcement[] = [];

/** Returns no rows until the categories above them are loaded. Otherwise the categories would push the rows down. */
function useRows(): Announcement[] {
  const {items, category: categories, isFetching} = useAppSelector(state => state.announcement.value);
  const [wereShown, setWereShown] = useState(false);
  // If nothing loads any more, no categories will come.
  const areCategoriesDone = categories.length > 0 || !isFetching;
  // Once shown, the rows stay during a reload.
  const areShown = items.length > 0 && (wereShown || areCategoriesDone);
  if (areShown !== wereShown) setWereShown(areShown);
  return areShown ? items : noRows;
}

const openById =
  (id: string): AppThunk =>
  (_dispatch, getState) => {
    const {items} = getState().announcement.value;
    const index = items.findIndex(item => String(item.id) === String(id));
    const announcement = items[index];
    if (announcement) openAnnouncement(announcement, index);
  };

type Params = {
  /** Id of the announcement whose notification has opened the inbox. */
  id?: string;
};

/**
 * Returns a function that opens the announcement of a notification, unless staff have left the inbox. Call it when the
 * list is loaded.
 */
function useOpenNotified(params: Params | undefined) {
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

/** The inbox: all announcements for the managed shop. */
const AnnouncementGroup: Screen<Params | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const {isFetching, hasFailed} = useAppSelector(state => state.announcement.value);
  const rows = useRows();
  const [seenReporter] = useState(createSeenReporter);

  const openNotified = useOpenNotified(params);
  const reload = async () => {
    await dispatch(loadInbox());
    openNotified();
  };
  const onOpen = useEffectEvent(async () => {
    await execPromise(reload());
    await notifications.setBadge(0);
  });
  useEffect(() => {
    if (businessId) fireAndForget(onOpen());
  }, [businessId, params]);

  const renderItem = useCallback(
    ({item, index}: {item: Announcement; index: number}) => (
      <AnnouncementItem index={index} item={item} onPress={openAnnouncement} />
    ),
    [],
  );
  const nextPageProps = useNextPageProps(rows, () => dispatch(actionsAnnouncement.loadMoreAnnouncements()));
  return (
    <FlatList
      contentContainerStyle={styles.page}
      data={rows}
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={
        <NoRows {...{isFetching, hasFailed}} retry={reload}>
          <EmptyInbox />
        </NoRows>
      }
      ListHeaderComponent={AnnouncementGroupListHeader}
      refreshControl={<FocusAwareRefreshControl onRefresh={reload} tintColor={Orange[600]} />}
      renderItem={renderItem}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      testID="announcementGroup_list"
      {...seenReporter}
      {...nextPageProps}
    />
  );
};

export default AnnouncementGroup;

const styles = StyleSheet.create({list: {backgroundColor: Gray.white}, page: {...Column.List, flexGrow: 1}});
