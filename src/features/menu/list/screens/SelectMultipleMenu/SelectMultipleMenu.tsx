import {useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useBadgeTotalMenuAllowed} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {toggleListValue, withoutRepeats} from '@/shared/menu/menuLists';
import {PickerType} from '@/shared/menu/pickerType';
import type {LoadedMenuItem, MenuGroup} from '@/shared/menu/state/menu';
import {useBusinessMenuGroups} from '@/shared/menu/useBusinessMenuGroups';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {Badge} from '@/ui/Badge';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {MenuItem} from './MenuItem';
import {SelectAllMenu} from './SelectAllMenu';
import {
  type FullMenuGroup,
  findSelectedIds,
  isGroupSelected,
  type KnownItem,
  type Selection,
  splitSelection,
} from './selection';
import {useSelection} from './useSelection';

type Params = {
  headerText?: string;
  pickerType?: PickerType;
  /** The ids of the items that are selected at first. */
  menuIds?: string[];
  /**
   * The items that are selected at first, with their groups. The picker needs them to count the selected items in
   * groups that it hasn't loaded yet.
   */
  menuPropertyMenuItems?: KnownItem[];
  /**
   * Called at each press on "Save". The picker closes if the result is `true`. Otherwise it stays open, and the
   * selection counts as saved unless the result is `false`.
   * - `menuIds`: the selected items, except those in `fullGroups`.
   * - `menuItems`: all items that the picker has loaded.
   * - `fullGroups`: groups whose items are all selected. Needs `selectAllEnabled`.
   */
  onSave?: (menuIds: string[], menuItems: LoadedMenuItem[], fullGroups: FullMenuGroup[]) => unknown;
  /** Called before `onSave`, for a warning. `goOn` continues with `onSave`. */
  beforeSave?: (menuIds: string[], fullGroups: FullMenuGroup[], goOn: () => void) => void;
  showOfflinePrice?: boolean;
  selectAllEnabled?: boolean;
  /** The key of a text above the list. The text gets the number of selected items as `value`. */
  selectedCountTextKey?: TextPath;
  /** The shop whose menu is shown: the managed one by default. */
  businessId?: number;
};

/** Returns all items that the store has held since the picker opened, even after another screen has cleared them. */
function useAllItemsSinceOpening() {
  const storedItems = useAppSelector(({menu}) => menu.value.items);
  const [{latestItems, allItems}, setItems] = useState({latestItems: storedItems, allItems: storedItems});
  if (latestItems !== storedItems) {
    setItems({latestItems: storedItems, allItems: withoutRepeats([...storedItems, ...allItems])});
  }
  return allItems;
}

/** Lets staff select items of the menu for the screen below, which saves them in `onSave`. */
const SelectMultipleMenu: Screen<Params> = ({navigation, route}) => {
  // A deep link has no `onSave`.
  const params = typeof route.params.onSave === 'function' ? route.params : undefined;
  useLeaveUnless(Boolean(params));
  const {pickerType = PickerType.Checkbox, onSave, selectedCountTextKey, showOfflinePrice = false} = params ?? {};
  // New params must not replace what staff have selected since the picker opened.
  const [paramsAtOpening] = useState(params);
  const {headerText = '', menuIds: initialIds = [], menuPropertyMenuItems: knownItems = []} = paramsAtOpening ?? {};
  const defaultBusinessId = useRestaurant()?.id;
  const [businessId] = useState(params && (params.businessId ?? defaultBusinessId));
  const groups = useBusinessMenuGroups(businessId);
  const {selectedIds, setSelectedIds, isChanged, markAsSaved, getGroupItems, toggleGroup, isLoadingGroup} =
    useSelection({businessId, initialIds, knownItems});
  const menuItems = useAllItemsSinceOpening();
  const isRadio = pickerType === PickerType.Radio;
  const selectAllEnabled = Boolean(params?.selectAllEnabled) && !isRadio;
  const hasCounts = useBadgeTotalMenuAllowed() && selectAllEnabled;

  useLayoutEffect(() => navigation.setOptions({title: headerText, gestureEnabled: false}), [navigation, headerText]);

  const guard = useRef<BackGuardHandle>(null);
  const [callOnSave, isSaving] = useOneAtATime(async ({ids, fullGroups}: Selection) => {
    const result = await onSave?.(ids, menuItems, fullGroups);
    if (result === true) guard.current?.back();
    else if (result !== false) markAsSaved();
  });
  const save = () => {
    const selection = selectAllEnabled
      ? splitSelection(selectedIds, groups.map(getGroupItems))
      : {ids: selectedIds, fullGroups: []};
    if (params?.beforeSave) params.beforeSave(selection.ids, selection.fullGroups, () => callOnSave(selection));
    else callOnSave(selection);
  };

  const renderCount = (group: MenuGroup) => {
    const items = getGroupItems(group);
    const count = isGroupSelected(selectedIds, items)
      ? group.numberOfItems
      : findSelectedIds(selectedIds, items).length;
    const text = `${count}/${group.numberOfItems} ${t('menuOption.menu')}`;
    return <Badge text={text} backgroundColor={Orange[100]} textColor={Orange[600]} />;
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="selectMultipleMenu_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving || isLoadingGroup} />
      {selectedCountTextKey && (
        <View style={styles.band}>
          <AppText>{t(selectedCountTextKey, {value: selectedIds.length})}</AppText>
        </View>
      )}
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={groups}
          renderBadge={hasCounts ? renderCount : undefined}
          renderAbove={group =>
            selectAllEnabled &&
            group.numberOfItems > 0 && (
              <SelectAllMenu
                group={group}
                isActive={isGroupSelected(selectedIds, getGroupItems(group))}
                onPress={() => toggleGroup(getGroupItems(group))}
              />
            )
          }
          renderItem={id => (
            <MenuItem
              id={id}
              isActive={selectedIds.includes(id)}
              isRadio={isRadio}
              onPress={() => setSelectedIds(isRadio ? [id] : toggleListValue(selectedIds, id))}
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
