import {useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {hasEqualContent} from '@/base/mergeChanges';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useBadgeTotalMenuAllowed} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {toggleListValue, withoutRepeats} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {PickerType} from '@/shared/menu/pickerType';
import type {LoadedMenuItem, MenuGroup} from '@/shared/menu/state/menu';
import {useBusinessMenuGroups} from '@/shared/menu/useBusinessMenuGroups';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type ConfirmBack} from '@/ui/BackConfirmGuard';
import {Badge} from '@/ui/Badge';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {
  type FullMenuGroup,
  findTickedIds,
  type GroupItems,
  isGroupTicked,
  type KnownItem,
  tick,
  toChoice,
  toGroupItems,
  untick,
} from './choice';
import {MenuItem} from './MenuItem';
import {SelectAllMenu} from './SelectAllMenu';

type Params = {
  /** The title of the screen. */
  headerText?: string;
  pickerType?: PickerType;
  /** The ids of the items that are selected at first. */
  menuIds?: string[];
  /** Selected items with their groups. They are counted in groups that aren't loaded yet. */
  menuPropertyMenuItems?: KnownItem[];
  /**
   * Called at each press on "Save". The picker waits for the result: `true` closes it, and after `false` the selection
   * still counts as unsaved.
   * - `menuIds`: the selected items, except those in `fullGroups`.
   * - `menuItems`: all items that the picker has loaded.
   * - `fullGroups`: groups whose items are all selected. Needs `selectAllEnabled`.
   */
  onSave?: (menuIds: string[], menuItems: LoadedMenuItem[], fullGroups: FullMenuGroup[]) => unknown;
  /** Called before `onSave`, for a warning. `goOn` continues with `onSave`. */
  onAsk?: (menuIds: string[], fullGroups: FullMenuGroup[], goOn: () => void) => void;
  showOfflinePrice?: boolean;
  selectAllEnabled?: boolean;
  /** The key of a text above the list. The text gets the number of selected items as `value`. */
  selectedCountTextKey?: TextPath;
  /** The shop whose menu is shown: the managed one by default. */
  businessId?: number;
};

const noItems: KnownItem[] = [];

/** Returns the known items of each group, and a function that loads all item ids of a group. */
function useGroupItems(businessId: number | undefined, known: KnownItem[], groups: MenuGroup[]) {
  const dispatch = useAppDispatch();
  const paging = useAppSelector(({menu}) => menu.nextMenuItems);
  const [allIdsByGroup, setAllIdsByGroup] = useState<Record<string, string[]>>({});
  const groupItems = groups.map(group => {
    const hasNextPage = Boolean(paging.find(({groupId}) => groupId === group.id)?.next);
    return toGroupItems(group, {known, hasNextPage, allIds: allIdsByGroup[group.id]});
  });
  const loadAllIds = async ({group: {id: groupId}, ids, isComplete}: GroupItems) => {
    if (isComplete || businessId === undefined) return ids;
    const items = await dispatch(actionsMenu.readMenuItems(businessId, groupId));
    const allIds = items.map(({id}) => id);
    setAllIdsByGroup(others => ({...others, [groupId]: allIds}));
    return allIds;
  };
  return [groupItems, loadAllIds] as const;
}

/** Returns all items that the store had since the picker opened. A screen above may clear the menu in the store. */
function useItemsSeen() {
  const items = useAppSelector(({menu}) => menu.value.items);
  const [seen, setSeen] = useState({items, all: items});
  if (seen.items !== items) setSeen({items, all: withoutRepeats([...items, ...seen.all])});
  return seen.all;
}

/** Lets staff select items of the menu for the screen below, which saves them in `onSave`. */
const SelectMultipleMenu: Screen<Params> = ({navigation, route}) => {
  const params = typeof route.params.onSave === 'function' ? route.params : undefined;
  useLeaveUnless(Boolean(params));
  const {pickerType = PickerType.Checkbox, onSave, selectedCountTextKey, showOfflinePrice = false} = params ?? {};
  const [{headerText = '', menuIds = [], menuPropertyMenuItems = noItems}] = useState(params ?? {});
  const ownId = useRestaurant()?.id;
  const [businessId] = useState(params && (params.businessId ?? ownId));
  const groups = useBusinessMenuGroups(businessId);
  const [groupItems, loadAllIds] = useGroupItems(businessId, menuPropertyMenuItems, groups);
  const [ticked, setTicked] = useState(menuIds);
  /** The selection that was saved last. */
  const [savedIds, setSavedIds] = useState(menuIds);
  const isChanged = !hasEqualContent([...ticked].sort(), [...savedIds].sort());
  const menuItems = useItemsSeen();
  const isRadio = pickerType === PickerType.Radio;
  const selectAllEnabled = Boolean(params?.selectAllEnabled) && !isRadio;
  const hasCounts = useBadgeTotalMenuAllowed() && selectAllEnabled;

  useLayoutEffect(() => navigation.setOptions({title: headerText, gestureEnabled: false}), [navigation, headerText]);

  const guard = useRef<ConfirmBack>(null);
  const [submit, isSaving] = useOneAtATime(async ({ids, fullGroups}: ReturnType<typeof toChoice>) => {
    const result = await onSave?.(ids, menuItems, fullGroups);
    if (result === true) guard.current?.back();
    else if (result !== false) setSavedIds(ticked);
  });
  // Selects a group by the ids of all its items, so that staff can deselect single ones.
  const [toggleGroup, isReading] = useOneAtATime(async (items: GroupItems) => {
    if (isGroupTicked(ticked, items)) {
      setTicked(untick(ticked, items.ids));
      return;
    }
    const ids = await loadAllIds(items);
    setTicked(current => tick(current, ids));
  });
  const save = () => {
    const chosen = selectAllEnabled ? toChoice(ticked, groupItems) : {ids: ticked, fullGroups: []};
    if (params?.onAsk) params.onAsk(chosen.ids, chosen.fullGroups, () => submit(chosen));
    else submit(chosen);
  };
  const findGroupItems = (group: MenuGroup) =>
    groupItems.find(items => items.group === group) ?? toGroupItems(group, {known: [], hasNextPage: false});

  const renderCount = (group: MenuGroup) => {
    const items = findGroupItems(group);
    const count = isGroupTicked(ticked, items) ? group.numberOfItems : findTickedIds(ticked, items).length;
    const text = `${count}/${group.numberOfItems} ${t('menuOption.menu')}`;
    return <Badge text={text} backgroundColor={Orange[100]} textColor={Orange[600]} />;
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="selectMultipleMenu_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving || isReading} />
      {selectedCountTextKey && (
        <View style={styles.band}>
          <AppText>{t(selectedCountTextKey, {value: ticked.length})}</AppText>
        </View>
      )}
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={groups}
          renderMark={hasCounts ? renderCount : undefined}
          renderAbove={group =>
            selectAllEnabled &&
            group.numberOfItems > 0 && (
              <SelectAllMenu
                group={group}
                isActive={isGroupTicked(ticked, findGroupItems(group))}
                onPress={() => toggleGroup(findGroupItems(group))}
              />
            )
          }
          renderItem={id => (
            <MenuItem
              id={id}
              isActive={ticked.includes(id)}
              isRadio={isRadio}
              onPress={() => setTicked(isRadio ? [id] : toggleListValue(ticked, id))}
              showOfflinePrice={showOfflinePrice}
            />
          )}
        />
      </View>
      <ButtonBar disabled={!onSave} onPress={save} testID="selectMultipleMenu_save" />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  band: {paddingHorizontal: Space.S16, paddingVertical: Space.S8, backgroundColor: Gray[25]},
  list: {...Column.List, flex: 1},
});

export default SelectMultipleMenu;
