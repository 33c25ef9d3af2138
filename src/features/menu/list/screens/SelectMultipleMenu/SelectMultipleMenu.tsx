import {useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useBadgeTotalMenuAllowed} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {withoutRepeats} from '@/shared/menu/menuLists';
import {PickerType} from '@/shared/menu/pickerType';
import type {LoadedMenuItem, MenuGroup} from '@/shared/menu/state/menu';
import {useMenuOf} from '@/shared/menu/useMenuOf';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';
import {
  type Choice,
  type FullMenuGroup,
  handOver,
  isWhole,
  itemsOf,
  joinLoaded,
  type KnownItem,
  tickedIn,
  toggleGroup,
  toggleItem,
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
   * itself when that brings true: a refused save keeps what is ticked.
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

/** What is ticked, and what it means for each group. */
function useChoice(menuIds: string[], knownItems: KnownItem[], groups: MenuGroup[]) {
  const [choice, setChoice] = useState<Choice>({ids: menuIds, wholeGroups: []});
  const paging = useAppSelector(({menu}) => menu.nextMenuItems);
  const joined = joinLoaded(choice, groups);
  if (joined !== choice) setChoice(joined);

  const all = groups.map(group =>
    itemsOf(group, knownItems, Boolean(paging.find(({groupId}) => groupId === group.id)?.next)),
  );
  return [joined, setChoice, all] as const;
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
  useLeaveUnasked(Boolean(params));
  const {pickerType = PickerType.Checkbox, onSave, selectedCountTextKey, showOfflinePrice = false} = params ?? {};
  const [{headerText = '', menuIds = [], menuPropertyMenuItems = noItems}] = useState(params ?? {});
  const ownId = useRestaurant()?.id;
  const [businessId] = useState(params && (params.businessId ?? ownId));
  const groups = useMenuOf(businessId);
  const [choice, setChoice, all] = useChoice(menuIds, menuPropertyMenuItems, groups);
  const menuItems = useItemsSeen();
  const isRadio = pickerType === PickerType.Radio;
  const selectAllEnabled = Boolean(params?.selectAllEnabled) && !isRadio;
  const hasCounts = useBadgeTotalMenuAllowed() && selectAllEnabled;

  useLayoutEffect(() => navigation.setOptions({title: headerText, gestureEnabled: false}), [navigation, headerText]);

  const leave = useLeaveScreen();
  const [hand, isSaving] = useOneAtATime(async ({ids, fullGroups}: ReturnType<typeof handOver>) => {
    if ((await onSave?.(ids, menuItems, fullGroups)) === true) leave();
  });
  const save = () => {
    const chosen = selectAllEnabled ? handOver(choice, all) : {ids: choice.ids, fullGroups: []};
    if (params?.onAsk) params.onAsk(chosen.ids, chosen.fullGroups, () => hand(chosen));
    else hand(chosen);
  };
  const itemsIn = (group: MenuGroup) => all.find(items => items.group === group) ?? itemsOf(group, [], false);

  const renderCount = (group: MenuGroup) => {
    const items = itemsIn(group);
    const isCountedWhole = group.menuGids.length > 0 && isWhole(choice, items);
    const count = isCountedWhole ? group.numberOfItems : tickedIn(choice, items).length;
    const text = `${count}/${group.numberOfItems} ${t('menuOption.menu')}`;
    return <Badge text={text} backgroundColor={Orange[100]} textColor={Orange[600]} />;
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="selectMultipleMenu_page">
      <Saving visible={isSaving} />
      {selectedCountTextKey && (
        <View style={styles.band}>
          <AppText>{t(selectedCountTextKey, {value: choice.ids.length})}</AppText>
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
                isActive={isWhole(choice, itemsIn(group))}
                onPress={() => setChoice(toggleGroup(choice, itemsIn(group), all))}
              />
            )
          }
          renderItem={id => (
            <MenuItem
              id={id}
              isActive={choice.ids.includes(id)}
              isRadio={isRadio}
              onPress={() => setChoice(isRadio ? {ids: [id], wholeGroups: []} : toggleItem(choice, id, all))}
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
