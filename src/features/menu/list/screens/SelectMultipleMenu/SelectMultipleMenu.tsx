import {useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {isSame} from '@/base/mergeChanges';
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
  /** The title. */
  headerText?: string;
  pickerType?: PickerType;
  /** What is ticked at first. */
  menuIds?: string[];
  /** Items whose groups the opener knows: they count in groups that aren't loaded yet. */
  menuPropertyMenuItems?: KnownItem[];
  /**
   * Gets the choice at each press on "Save": the ids, the items that the picker has had to look them up, and the groups
   * chosen whole (with `selectAllEnabled`), whose ids aren't among the first. The picker waits for a promise, and closes by
   * itself when that brings true. False means that the choice isn't kept: it stays ticked, and asks before it goes.
   */
  onSave?: (menuIds: string[], menuItems: LoadedMenuItem[], fullGroups: FullMenuGroup[]) => unknown;
  /** Asked before `onSave`, which follows once it goes on. */
  onAsk?: (menuIds: string[], fullGroups: FullMenuGroup[], goOn: () => void) => void;
  showOfflinePrice?: boolean;
  selectAllEnabled?: boolean;
  /** A text with the number of ticked items as its `value`. */
  selectedCountTextKey?: TextPath;
  /** Whose menu it is, for a form that outlives a change of the shop. The managed one's unless given. */
  businessId?: number;
};

const noItems: KnownItem[] = [];

/** What the picker knows of each group, and what has a group asked for with all that it holds. */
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

/** All items that the store has had since the picker was opened: one that lies over it may have emptied the menu. */
function useItemsSeen() {
  const items = useAppSelector(({menu}) => menu.value.items);
  const [seen, setSeen] = useState({items, all: items});
  if (seen.items !== items) setSeen({items, all: withoutRepeats([...items, ...seen.all])});
  return seen.all;
}

/** The menu, to tick items in it for the screen that opened it. It saves nothing itself. */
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
  /** What the opener has. */
  const [savedIds, setSavedIds] = useState(menuIds);
  const isChanged = !isSame([...ticked].sort(), [...savedIds].sort());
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
  // Also what isn't loaded yet is ticked item by item: any of them may be taken out again.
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
