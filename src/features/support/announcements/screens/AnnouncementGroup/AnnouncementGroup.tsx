import {useIsFocused} from '@react-navigation/native';
import {useCallback, useEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {notifications} from '@/device/notifications';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useListedShop} from '@/store/OneShop';
import type {AppThunk} from '@/store/types';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Orange} from '@/ui/tokens';
import {useNextPage} from '@/ui/useNextPage';
import {AnnouncementGroupListHeader} from '../../components/AnnouncementGroupListHeader';
import {AnnouncementItem} from '../../components/AnnouncementItem';
import {EmptyInbox} from '../../components/EmptyInbox';
import {actionsAnnouncement} from '../../operations/announcement';
import {createSeenReporter, trackedRow} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';

function open(data: Announcement, index: number) {
  if (data.category) announcementTracker.clickAnnouncementList(...trackedRow(data, index));
  navigate('announcementDetail', {index, data});
}

const load = (): AppThunk<Promise<void>> => async dispatch => {
  try {
    await dispatch(actionsAnnouncement.getAnnouncements());
  } finally {
    fireAndForget(dispatch(actionsAnnouncement.getAnnouncementCategory()));
  }
};

/** A pressed notification names its announcement, which opens unless somebody has gone on meanwhile. */
const loadAndOpen =
  (id?: unknown): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await execPromise(dispatch(load()));
    fireAndForget(notifications.setBadge(0));
    if (id === undefined || getCurrentRoute() !== 'announcementGroup') return;
    const {items} = getState().announcement.value;
    const index = items.findIndex(item => String(item.id) === String(id));
    const announcement = items[index];
    if (announcement) open(announcement, index);
  };

/** The inbox: what the platform has told the shop being managed. */
const AnnouncementGroup: Screen<{id?: string} | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const businessId = useListedShop()?.id;
  const {items, isFetching, hasFailed} = useAppSelector(state => state.announcement.value);
  const isFocused = useIsFocused();
  const [seenReporter] = useState(createSeenReporter);

  // A second notification brings new parameters, be it about the same announcement. Each is followed once.
  const followed = useRef<typeof params>(undefined);
  useEffect(() => {
    if (!businessId) return;
    void dispatch(loadAndOpen(followed.current === params ? undefined : params?.id));
    followed.current = params;
  }, [dispatch, businessId, params]);

  const renderItem = useCallback(
    ({item, index}: {item: Announcement; index: number}) => (
      <AnnouncementItem index={index} item={item} onPress={open} />
    ),
    [],
  );
  const reload = () => dispatch(load());
  const nextPage = useNextPage(items, () => dispatch(actionsAnnouncement.loadMoreAnnouncements()));
  return (
    <>
      <FlatList
        contentContainerStyle={styles.page}
        data={items}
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
        {...nextPage}
      />
      <Spinner visible={isFetching && isFocused} />
    </>
  );
};

export default AnnouncementGroup;

const styles = StyleSheet.create({list: {backgroundColor: Gray.white}, page: {...Column.List, flexGrow: 1}});
