/*
 * Shows the menu groups of the shop as rows that open, and lets staff tick items in them. Two
 * lists of ids in local state drive the screen: the ticked items and the open groups. Groups come
 * from the store, and opening one loads its items. Nothing is stored by the screen itself: "Save"
 * hands the ticked ids to the `onSave` of the caller, and closing the screen drops them.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {goBack} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {toggleListValue} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {PickerType} from '@/shared/menu/pickerType';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {animateNextLayout} from '@/ui/animation';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Red, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {GroupRows} from './GroupRows';

type Params = {
  /** The items that are ticked at first. */
  menuIds?: string[];
  /** Called with the ticked items at each press on "Save". It has to close the picker. */
  onSave?: (menuIds: string[]) => void;
  /**
   * Checkboxes by default. With `PickerType.Radio` a pressed item replaces the choice.
   */
  pickerType?: PickerType;
  showOfflinePrice?: boolean;
};

/**
 * Defined outside the screen, so `FlatList` gets the same component at each render. A new function
 * per render would mount the header again each time.
 */
const Header = () => (
  <View style={styles.header}>
    <TouchableOpacity
      accessibilityLabel={t('common.close')}
      hitSlop={10}
      onPress={goBack}
      testID="addMenuToPromotion_close"
    >
      <Icon name="Close" color={Red[600]} />
    </TouchableOpacity>
    <AppText fontSize="S18" fontWeight="Bold" role="heading">
      {t('addMenuToPromotion.selectEligibleItems')}
    </AppText>
  </View>
);

/** Unused. Promotions open `SelectMultipleMenu` instead. Lets staff tick menu items, which only `onSave` saves. */
const AddMenuToPromotion: Screen<Params> = ({route: {params}}) => {
  const {onSave, pickerType = PickerType.Checkbox, showOfflinePrice = false} = params;
  // The route's params aren't checked at run time, so the type alone doesn't prove that `onSave`
  // is a function. Without one the choice could go nowhere, and the screen leaves.
  useLeaveUnless(typeof onSave === 'function');
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const groups = useAppSelector(menuGroupSelectors.getNonEmptyMenuGroups);
  // A deep link passes a text instead of a list.
  const [chosen, setChosen] = useState(Array.isArray(params.menuIds) ? params.menuIds : []);
  // Ids of the open groups. Several can be open at once.
  const [openGroups, setOpenGroups] = useState<string[]>([]);

  // Loads the items at each opening, also when the group was open before. Without a managed shop
  // it still opens but loads nothing.
  const openGroup = ({id}: MenuGroup) => {
    // Has to come before the state change, whose new layout it animates.
    animateNextLayout();
    setOpenGroups([...openGroups, id]);
    if (businessId) fireAndForget(dispatch(actionsMenu.getMenuItemByGroupId(businessId, id)));
  };
  const closeGroup = ({id}: MenuGroup) => {
    animateNextLayout();
    setOpenGroups(openGroups.filter(openId => openId !== id));
  };
  // Ticks the whole group, or clears it if every item is ticked already. A partly ticked group is
  // therefore completed first.
  const toggleAllItems = (group: MenuGroup) => {
    const {id, menuGids} = group;
    const areAllChosen = menuGids.every(itemId => chosen.includes(itemId));
    if (areAllChosen) {
      // Removes only this group's items. Ticks in other groups, and ids that belong to no shown
      // group, stay.
      setChosen(chosen.filter(itemId => !menuGids.includes(itemId)));
      return;
    }
    // The set drops duplicates and keeps the first position of each id: with "c" chosen and the
    // group "a", "b", "c", the result is "c", "a", "b". The caller gets the ids in this order.
    setChosen([...new Set([...chosen, ...menuGids])]);
    // Opens the group so that staff see what they have ticked. The check keeps the id from
    // entering `openGroups` twice. Clearing a group leaves it open or closed as it was.
    if (!openGroups.includes(id)) openGroup(group);
  };
  // With radio buttons, pressing the chosen item again keeps it, so a choice can be replaced but
  // not removed this way.
  const toggleItem = (id: string) => setChosen(pickerType === PickerType.Radio ? [id] : toggleListValue(chosen, id));

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <FlatList
        data={groups}
        keyExtractor={({id}) => id}
        ListEmptyComponent={<MissingMenu businessId={businessId} />}
        ListHeaderComponent={Header}
        renderItem={({item: group}) => {
          // Worked out per row from `openGroups`, and it also decides whether a press on the group
          // opens or closes it.
          const isOpen = openGroups.includes(group.id);
          return (
            <GroupRows
              chosen={chosen}
              group={group}
              isOpen={isOpen}
              onToggleAllItems={() => toggleAllItems(group)}
              onToggleGroup={() => (isOpen ? closeGroup(group) : openGroup(group))}
              onToggleItem={toggleItem}
              pickerType={pickerType}
              showOfflinePrice={showOfflinePrice}
            />
          );
        }}
        style={styles.list}
      />
      <ButtonBar onPress={() => onSave?.(chosen)} testID="addMenuToPromotion_save" />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: Column.List,
  header: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16},
});

export default AddMenuToPromotion;
