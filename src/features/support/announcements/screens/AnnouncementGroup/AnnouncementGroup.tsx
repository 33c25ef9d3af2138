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
import {createSeenReporter, trackedRow} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';

function open(data: Announcement, index: number) {
  if (data.category) announcementTracker.clickAnnouncementList(...trackedRow(data, index));
  navigate('announcementDetail', {index, data});
}

const load = (): AppThunk<Promise<void>> => dispatch => {
  fireAndForget(dispatch(actionsAnnouncement.getAnnouncementCategory()));
  return dispatch(actionsAnnouncement.getAnnouncements());
};

const none: Announcement[] = [];

const openListed =
  (id: string): AppThunk =>
  (_dispatch, getState) => {
    const {items} = getState().announcement.value;
    const index = items.findIndex(item => String(item.id) === String(id));
    const announcement = items[index];
    if (announcement) open(announcement, index);
  };

/** The inbox: what the platform has told the shop being managed. */
const AnnouncementGroup: Screen<{id?: string} | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const {items, category, isFetching, hasFailed} = useAppSelector(state => state.announcement.value);
  // The categories stand above: coming later, they would move the rows under the finger. Not every shop has some.
  const [wereShown, setWereShown] = useState(false);
  const areShown = items.length > 0 && (wereShown || category.length > 0 || !isFetching);
  if (areShown !== wereShown) setWereShown(areShown);
  const rows = areShown ? items : none;
  const isFocused = useIsFocused();
  const [seenReporter] = useState(createSeenReporter);

  // A pressed notification names its announcement, which opens as soon as the list is there, unless somebody has gone on
  // meanwhile. A second one brings new parameters, be it about the same announcement.
  const wantedId = useRef<string>(undefined);
  useEffect(() => {
    wantedId.current = params?.id;
  }, [params]);
  useEffect(() => {
    if (!isFocused) wantedId.current = undefined;
  }, [isFocused]);
  const reload = async () => {
    await dispatch(load());
    if (wantedId.current !== undefined) dispatch(openListed(wantedId.current));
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
      <AnnouncementItem index={index} item={item} onPress={open} />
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
