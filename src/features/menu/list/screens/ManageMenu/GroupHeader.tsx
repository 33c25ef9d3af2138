/*
 * Draws the header of a menu group: its title, marks for its state and, while it is open, a button
 * to sort its items. A press flips the group's open state in the store, and opening also starts to
 * load the items. The new state comes back through the `isOpen` prop, so the header keeps no state
 * of its own. `GroupTitle` is exported for headers that can't be folded.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {getGroupTitle, isPseudoGroupId, PopularPicksId} from '@/shared/menu/pseudoGroups';
import {RecommendedMark} from '@/shared/menu/RecommendedMark';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {FoldHeader} from '@/ui/FoldHeader';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Space} from '@/ui/tokens';
import {loadPopularPicks} from '../../operations/visitMenu';
import {SortButton} from '../../SortButton';
import {formatSellingTime} from '../../sellingTime';

/** The title of a group. A press opens or closes the group. */
export function GroupHeader({group, isOpen}: {group: MenuGroup; isOpen: boolean}) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const toggle = () => {
    // `isOpen` is still the state before the press, so this loads on opening and not on closing.
    // Without a shop the group opens, but nothing is loaded.
    if (!isOpen && restaurantId) {
      const load =
        group.id === PopularPicksId
          ? loadPopularPicks(restaurantId)
          : actionsMenu.getMenuItemByGroupId(restaurantId, group.id);
      // Not awaited, so the group opens at once and a slow or failed request can't hold up the
      // toggle.
      fireAndForget(dispatch(load));
    }
    dispatch(eventMenu.toggleExpandedMenuGroup(group.id));
  };
  // A missing selling time counts as minute 0, so a group with no start and an end of 615 shows
  // "00:00 - 10:15".
  return (
    <View style={[styles.header, isOpen && !isPseudoGroupId(group.id) && styles.divided]}>
      <FoldHeader isOpen={isOpen} onPress={toggle} testID={`menuGroup_${group.id}`}>
        <GroupTitle group={group}>
          {group.id === PopularPicksId && <Icon name="Fire" width={20} height={20} color={Orange[600]} />}
          {group.recommended && <RecommendedMark />}
          {group.forbidOmxAddItem && <Icon name="Lock" width={18} height={18} />}
          {group.useSellingTime && (
            <Badge
              startIcon={<Icon name="Clock" width={14} height={14} />}
              text={`${formatSellingTime(group.startSellingTime ?? 0)} - ${formatSellingTime(group.endSellingTime ?? 0)}`}
              backgroundColor={Gray[50]}
              textColor={Gray[700]}
            />
          )}
        </GroupTitle>
      </FoldHeader>
      {isOpen && <SortItemsButton group={group} />}
    </View>
  );
}

/**
 * The marks passed as children follow the name and wrap onto the next line if the row is too
 * narrow.
 */
export const GroupTitle = ({group, children}: {group: MenuGroup; children: ReactNode}) => (
  <View style={styles.title}>
    <AppText fontWeight="Bold" fontSize="S16" style={styles.name}>
      {getGroupTitle(group)}
    </AppText>
    {children}
  </View>
);

function SortItemsButton({group}: {group: MenuGroup}) {
  const dispatch = useAppDispatch();
  // The selector returns a boolean, so the button renders again only when the loading of this
  // group starts or ends, not at each change of the list.
  const isFetching = useAppSelector(({menu}) =>
    menu.nextMenuItems.some(next => next.groupId === group.id && next.isFetching),
  );
  // Sorting takes both permissions; one alone leaves the button hidden.
  const canSort = useAppSelector(
    state => hasPermissionInNamespace(state, 'MENU_EDIT') && hasPermissionInNamespace(state, 'MENU_EDIT_GROUP'),
  );
  // Stands below the hooks, because React needs the same hooks to run at each render. A group with
  // fewer than two items has nothing to sort.
  if (isPseudoGroupId(group.id) || isFetching || group.menuGids.length < 2 || !canSort) return null;

  const onSortMenu = () => {
    // A locked group still shows the button. The press then explains the missing permission
    // instead of opening the sort screen.
    if (group.forbidOmxAddItem) dispatch(actionsAlert.tellNoEditPermission());
    else navigate('sortMenu', {groupId: group.id, groupGid: group.gid});
  };
  return (
    <View style={styles.sort}>
      <SortButton onPress={onSortMenu} />
    </View>
  );
}

/**
 * `flexShrink` lets a long name break into lines instead of pushing the marks out of the row.
 */
const styles = StyleSheet.create({
  header: {backgroundColor: Gray.white},
  divided: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[150]},
  title: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.S8},
  name: {flexShrink: 1},
  sort: {paddingHorizontal: Space.S16, paddingBottom: Space.S12},
});
