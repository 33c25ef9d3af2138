import {Fragment, type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {LongList} from '@/ui/LongList';
import {TryAgain} from '@/ui/TryAgain';
import {Gray, Orange, Space} from '@/ui/tokens';

import {MissingMenu} from './MissingMenu';
import {actionsMenu} from './operations/menu';
import {useLoadPickupSettings} from './pickup';
import {getGroupTitle} from './pseudoGroups';
import {eventMenu, type MenuGroup} from './state/menu';
import {useNextGroupsProps} from './useNextGroupsProps';

type GroupHeaderProps = {group: MenuGroup; isOpen: boolean; badge: ReactNode};

type Props = {
  businessId: number | undefined;
  groups: MenuGroup[];
  renderItem: (id: string, group: MenuGroup) => ReactNode;
  /** Drawn after the name of a group, such as a badge. */
  renderBadge?: (group: MenuGroup) => ReactNode;
  /** Drawn above the items of an open group. */
  renderAbove?: (group: MenuGroup) => ReactNode;
  /** Replaces the header of a group, `renderBadge` and `renderAbove`. The new header has to open the group. */
  renderHeader?: (group: MenuGroup, isOpen: boolean) => ReactNode;
  /** Returns the ids of the items in an open group: all by default. If undefined, only the header is shown. */
  itemsOf?: (group: MenuGroup) => string[] | undefined;
  /** Shown in an open group without items. */
  emptyText?: string;
  /** Called by "Try again" if the groups didn't load. Loads the groups by default. */
  reload?: () => void;
};

type Row = {key: string; group: MenuGroup; part: 'header' | 'item' | 'end'; itemId: string};

/**
 * Returns the rows of one flat list. A separate list inside each group would render all rows, and load all pages at
 * once.
 */
const toRows = (groups: MenuGroup[], expandedIds: string[], itemsOf: NonNullable<Props['itemsOf']>): Row[] =>
  groups.flatMap(group => {
    const header: Row = {key: group.id, group, part: 'header', itemId: ''};
    const ids = expandedIds.includes(group.id) ? itemsOf(group) : undefined;
    if (!ids) return header;
    const items = ids.map<Row>(id => ({key: `${group.id} ${id}`, group, part: 'item', itemId: id}));
    return [header, ...items, {key: `${group.id} end`, group, part: 'end', itemId: ''}];
  });

function GroupHeader({businessId, group, isOpen, badge}: Pick<Props, 'businessId'> & GroupHeaderProps) {
  const dispatch = useAppDispatch();
  const toggle = () => {
    if (!isOpen && businessId !== undefined) {
      fireAndForget(dispatch(actionsMenu.getMenuItemByGroupId(businessId, group.id)));
    }
    dispatch(eventMenu.toggleExpandedMenuGroup(group.id));
  };
  return (
    <FoldHeader isOpen={isOpen} onPress={toggle} testID={`menuGroup_${group.id}`}>
      <AppText fontWeight="Bold" fontSize="S16" style={styles.name}>
        {getGroupTitle(group)}
      </AppText>
      <View style={styles.badge}>{badge}</View>
    </FoldHeader>
  );
}

/** The last row of an open group. Loads the next page as soon as it is rendered. */
function GroupEnd({businessId, group, text}: {group: MenuGroup; text?: string} & Pick<Props, 'businessId'>) {
  const dispatch = useAppDispatch();
  const {isFetching, next} =
    useAppSelector(({menu}) => menu.nextMenuItems.find(({groupId}) => groupId === group.id)) ?? {};
  const isNotLoaded = group.menuGids.length === 0 && group.numberOfItems > 0;
  /** The page to load next, by its token. Undefined if all items are loaded. */
  const missingPage = next ?? (isNotLoaded ? 'first page' : undefined);
  /** The last page that this row has requested. After a failure, staff have to press "Try again". */
  const requestedPage = useRef<string>(undefined);
  /** The last page whose request has ended. If this page is still missing, its request has failed. */
  const [endedPage, setEndedPage] = useState<string>();
  if (endedPage && endedPage !== missingPage) setEndedPage(undefined);
  const hasFailed = missingPage !== undefined && endedPage === missingPage;

  const load = () => {
    if (businessId === undefined) return;
    const loadPage = isNotLoaded ? actionsMenu.getMenuItemByGroupId : actionsMenu.loadmoreMenuItem;
    void execPromise(dispatch(loadPage(businessId, group.id))).then(() => setEndedPage(missingPage));
  };
  const loadNow = useEffectEvent(load);
  useEffect(() => {
    if (businessId === undefined || isFetching || requestedPage.current === missingPage) return;
    requestedPage.current = missingPage;
    if (missingPage) loadNow();
  }, [businessId, isFetching, missingPage]);

  if (isFetching) return <ActivityIndicator color={Orange[600]} style={styles.end} />;
  if (hasFailed) return <TryAgain onPress={load} />;
  if (isNotLoaded) return null;
  return (
    <AppText color={Gray[500]} textAlign="center" style={styles.end}>
      {text}
    </AppText>
  );
}

const allItems = ({menuGids}: MenuGroup) => menuGids;

/** The list of menu groups. Open groups load their items page by page. */
export function GroupedMenu({
  businessId,
  groups,
  renderItem,
  renderBadge,
  renderAbove,
  renderHeader,
  itemsOf = allItems,
  emptyText = t('menu.noItemInThisGroup'),
  reload,
}: Props) {
  useLoadPickupSettings();
  const expandedIds = useAppSelector(({menu}) => menu.expandedMenuGroups);
  // With a new array at each render, the list would call `onEndReached` and load without end.
  const rows = useMemo(() => toRows(groups, expandedIds, itemsOf), [groups, expandedIds, itemsOf]);

  const {ListFooterComponent: nextPageFooter, ...nextPageProps} = useNextGroupsProps(businessId);
  const renderRow = ({group, part, itemId}: Row) => {
    if (part === 'item') return renderItem(itemId, group);
    if (part === 'end') {
      return <GroupEnd businessId={businessId} group={group} text={itemsOf(group)?.length ? undefined : emptyText} />;
    }
    const isOpen = expandedIds.includes(group.id);
    return (
      <>
        {group !== groups[0] && <View style={styles.gap} />}
        {renderHeader?.(group, isOpen) ?? (
          <>
            <GroupHeader businessId={businessId} group={group} isOpen={isOpen} badge={renderBadge?.(group)} />
            {isOpen && renderAbove?.(group)}
          </>
        )}
      </>
    );
  };
  return (
    <LongList
      data={rows}
      getItemType={({part}) => part}
      // Some screens have a search field above. A press on a row must work while the keyboard is open.
      keyboardShouldPersistTaps="handled"
      keyExtractor={({key}) => key}
      ListFooterComponent={
        <>
          <MissingMenu businessId={businessId} reload={reload} />
          {nextPageFooter}
        </>
      }
      // Rows far from the screen must unmount: `GroupEnd` requests a failed page again when it mounts.
      maxItemsInRecyclePool={0}
      // The list reuses components for other rows. The key keeps them from inheriting the old row's state.
      renderItem={({item}) => <Fragment key={item.key}>{renderRow(item)}</Fragment>}
      testID="groupedMenu"
      {...nextPageProps}
    />
  );
}

const styles = StyleSheet.create({
  gap: {height: Space.S8, backgroundColor: Gray[50]},
  name: {flexShrink: 1},
  badge: {flexGrow: 1, alignItems: 'flex-start'},
  end: {padding: Space.S16},
});
