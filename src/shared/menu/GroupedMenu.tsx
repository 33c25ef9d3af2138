import {Fragment, type ReactNode, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {LongList} from '@/ui/LongList';
import {Gray, Space} from '@/ui/tokens';

import {GroupEnd} from './GroupEnd';
import {MissingMenu} from './MissingMenu';
import {actionsMenu} from './operations/menu';
import {useLoadPickupSettings} from './pickup';
import {getGroupTitle} from './pseudoGroups';
import {eventMenu, type MenuGroup} from './state/menu';
import {useNextGroupsProps} from './useNextGroupsProps';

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

type GroupHeaderProps = {businessId: number | undefined; group: MenuGroup; isOpen: boolean; badge: ReactNode};

function GroupHeader({businessId, group, isOpen, badge}: GroupHeaderProps) {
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
});
