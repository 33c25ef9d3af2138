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

type GroupHeaderProps = {group: MenuGroup; isOpen: boolean; mark: ReactNode};

type Props = {
  /** Whose menu it is. Nothing is loaded without it. */
  businessId: number | undefined;
  groups: MenuGroup[];
  renderItem: (id: string, group: MenuGroup) => ReactNode;
  /** What follows the name of a group. */
  renderMark?: (group: MenuGroup) => ReactNode;
  /** What stands above the items of an open group. */
  renderAbove?: (group: MenuGroup) => ReactNode;
  /** In place of the header that opens a group, with its mark and what stands above. */
  renderHeader?: (group: MenuGroup, isOpen: boolean) => ReactNode;
  /** What an open group has a row for: all its items unless given. Nothing leaves it with its header alone. */
  itemsOf?: (group: MenuGroup) => string[] | undefined;
  /** Stands in an open group without rows. */
  emptyText?: string;
  /** Loads all that the list has, where the groups didn't come: the groups alone unless given. */
  reload?: () => void;
};

type Row = {key: string; group: MenuGroup; part: 'header' | 'item' | 'end'; itemId: string};

/** One flat list: a list inside a list takes itself for fully visible, and draws and loads all it can get. */
const toRows = (groups: MenuGroup[], expandedIds: string[], itemsOf: NonNullable<Props['itemsOf']>): Row[] =>
  groups.flatMap(group => {
    const header: Row = {key: group.id, group, part: 'header', itemId: ''};
    const ids = expandedIds.includes(group.id) ? itemsOf(group) : undefined;
    if (!ids) return header;
    const items = ids.map<Row>(id => ({key: `${group.id} ${id}`, group, part: 'item', itemId: id}));
    return [header, ...items, {key: `${group.id} end`, group, part: 'end', itemId: ''}];
  });

function GroupHeader({businessId, group, isOpen, mark}: Pick<Props, 'businessId'> & GroupHeaderProps) {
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
      <View style={styles.mark}>{mark}</View>
    </FoldHeader>
  );
}

/** Drawn when the end of an open group comes near: has what the group still lacks loaded, once until it is drawn anew. */
function GroupEnd({businessId, group, text}: {group: MenuGroup; text?: string} & Pick<Props, 'businessId'>) {
  const dispatch = useAppDispatch();
  const {isFetching, next} =
    useAppSelector(({menu}) => menu.nextMenuItems.find(({groupId}) => groupId === group.id)) ?? {};
  const isUnloaded = group.menuGids.length === 0 && group.numberOfItems > 0;
  const missingPage = next ?? (isUnloaded ? 'first page' : undefined);
  const requestedPage = useRef<string>(undefined);
  /** The page whose request is over. If the page is still missing then, the request has failed. */
  const [settledPage, setSettledPage] = useState<string>();
  if (settledPage && settledPage !== missingPage) setSettledPage(undefined);
  const hasFailed = missingPage !== undefined && settledPage === missingPage;

  const load = () => {
    if (businessId === undefined) return;
    const loadPage = isUnloaded ? actionsMenu.getMenuItemByGroupId : actionsMenu.loadmoreMenuItem;
    void execPromise(dispatch(loadPage(businessId, group.id))).then(() => setSettledPage(missingPage));
  };
  const loadNow = useEffectEvent(load);
  useEffect(() => {
    if (businessId === undefined || isFetching || requestedPage.current === missingPage) return;
    requestedPage.current = missingPage;
    if (missingPage) loadNow();
  }, [businessId, isFetching, missingPage]);

  if (isFetching) return <ActivityIndicator color={Orange[600]} style={styles.end} />;
  if (hasFailed) return <TryAgain onPress={load} />;
  if (isUnloaded) return null;
  return (
    <AppText color={Gray[500]} textAlign="center" style={styles.end}>
      {text}
    </AppText>
  );
}

const allItems = ({menuGids}: MenuGroup) => menuGids;

/** A menu's groups, and under each open one its items. */
export function GroupedMenu({
  businessId,
  groups,
  renderItem,
  renderMark,
  renderAbove,
  renderHeader,
  itemsOf = allItems,
  emptyText = t('menu.noItemInThisGroup'),
  reload,
}: Props) {
  useLoadPickupSettings();
  const expandedIds = useAppSelector(({menu}) => menu.expandedMenuGroups);
  // With another array the list would take its end for a new one, and ask for ever for groups that fail to come.
  const rows = useMemo(() => toRows(groups, expandedIds, itemsOf), [groups, expandedIds, itemsOf]);

  const {ListFooterComponent: nextPageFooter, ...nextPageProps} = useNextGroupsProps(businessId);
  const renderRow = ({group, part, itemId}: Row) => {
    if (part === 'item') return renderItem(itemId, group);
    if (part === 'end') {
      return <GroupEnd {...{businessId, group}} text={itemsOf(group)?.length ? undefined : emptyText} />;
    }
    const isOpen = expandedIds.includes(group.id);
    return (
      <>
        {group !== groups[0] && <View style={styles.gap} />}
        {renderHeader?.(group, isOpen) ?? (
          <>
            <GroupHeader {...{businessId, group, isOpen}} mark={renderMark?.(group)} />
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
      // Some pages search above it.
      keyboardShouldPersistTaps="handled"
      keyExtractor={({key}) => key}
      ListFooterComponent={
        <>
          <MissingMenu businessId={businessId} reload={reload} />
          {nextPageFooter}
        </>
      }
      // Rows far from the screen are gone: the end of a group asks again when it comes back.
      maxItemsInRecyclePool={0}
      // The list may draw one row in the place of another, which would go on with what that one was doing.
      renderItem={({item}) => <Fragment key={item.key}>{renderRow(item)}</Fragment>}
      testID="groupedMenu"
      {...nextPageProps}
    />
  );
}

const styles = StyleSheet.create({
  gap: {height: Space.S8, backgroundColor: Gray[50]},
  name: {flexShrink: 1},
  mark: {flexGrow: 1, alignItems: 'flex-start'},
  end: {padding: Space.S16},
});
