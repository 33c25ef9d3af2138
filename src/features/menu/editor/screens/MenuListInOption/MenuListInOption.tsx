/*
 * Lists the items linked to one option and changes those links. The rows come from the
 * `menuOption` slice, while `load` refreshes that option from the server on a visit, on a pull and
 * before the picker opens. Removing goes through a confirmation and handles one item per request;
 * adding opens the picker with the present items selected, and its `onSave` sends the whole
 * selection. The two must not overlap, so the add button is disabled while a removal is running.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Column, Gray, Orange, Red, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useVisitKey} from '@/ui/useVisitKey';
import {saveItemsWithOption, trackOptionClick} from '../../../options/linkItems';
import {EmptyMenuPicture} from '../../../pictures';

type Params = {menuProperty?: Pick<MenuOption, 'id' | 'name'>};
/**
 * `menuItems` may be null or undefined on a loaded option, so that case is taken off before the
 * element type is read.
 */
type LinkedItem = NonNullable<LoadedMenuOption['menuItems']>[number];

/**
 * One shared array for the selector below. A new empty array on each run would count as a changed
 * value and render the screen again after unrelated store updates.
 */
const noItems: LinkedItem[] = [];

/** Lets staff select the items that have the option. The selection replaces all items of the option. */
const openPicker =
  (option: LoadedMenuOption, restaurantId: number): AppThunk =>
  dispatch => {
    // An option without items opens the picker with nothing selected.
    const linkedItems = option.menuItems ?? [];
    navigate('selectMultipleMenu', {
      businessId: restaurantId,
      headerText: t('menuOption.addMenuToOption.chooseMenu', {value: option.name.primary}),
      menuIds: linkedItems.map(item => item.id),
      menuPropertyMenuItems: linkedItems.map(({gid, menuGroupIds}) => ({gid, menuGroupIds})),
      // Called by the picker with the ids that shall have the option from now on. It works with
      // the `option` that was loaded just before the picker opened, not with a later state of the
      // store.
      async onSave(pickedIds) {
        trackOptionClick('addMenusToOption');
        const save = saveItemsWithOption(option, restaurantId, pickedIds, menuItemIds =>
          actionsMenuOption.addMenuItemsToOption({id: option.id, restaurantId, menuItemIds}),
        );
        // Only the first entry of the result is used. A truthy one tells the picker that the save
        // worked; anything else is reported as false.
        const [saved] = await execPromise(dispatch(save));
        return Boolean(saved);
      },
    });
  };

/** The items that have an option. Staff can remove the option from an item, or add the option to other items. */
const MenuListInOption: Screen<Params> = props => (
  <PermissionGuard scope="MENU_EDIT">
    <LinkedItems {...props} />
  </PermissionGuard>
);

/**
 * A component of its own, so that its hooks, and the request they start, run only once the guard
 * renders its children.
 */
function LinkedItems({route}: ScreenProps<Params>) {
  // If `menuProperty` is missing or a plain string, `id` becomes empty. That one value then makes
  // the screen leave, stops the request and disables the add button.
  const {id = '', name} = typeof route.params.menuProperty === 'object' ? route.params.menuProperty : {};
  useLeaveUnless(Boolean(id));
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const restaurantId = useRestaurantId();
  const isManaged = useShopIfManaged() !== undefined;
  // Reads the store and not the result of `load`, so a change of the option there shows up without
  // another load. An option that isn't in the store gives the shared empty array.
  const items = useAppSelector(
    ({menuOption}) => menuOption.value?.data.find(option => option.id === id)?.menuItems ?? noItems,
  );
  // The ids of items whose removal is under way. It is a list because staff can confirm a second
  // removal while the first one is still running.
  const [removingIds, setRemovingIds] = useState<string[]>([]);

  // Loads again after a visit to another shop, since the store has dropped the items.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    // The request needs all of these values. Stopping here counts as a load without a result, not
    // as a failure, so callers must expect undefined.
    if (!id || !userId || !restaurantId || !isManaged) return undefined;
    return dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId: restaurantId, id}));
  }, [isManaged, useVisitKey()]);

  const remove = async ({id: itemId}: LinkedItem) => {
    if (!restaurantId) return;
    setRemovingIds(ids => [...ids, itemId]);
    const input = {id, restaurantId, menuItemIds: [itemId]};
    await execPromise(dispatch(actionsMenuOption.removeMenuItemsInMenuProperty(input)));
    // Works on the latest list, since removals can overlap. With A and B running, the end of A
    // turns [A, B] into [B]; a list remembered from the start of A could lose B and enable its
    // button too early.
    setRemovingIds(ids => ids.filter(other => other !== itemId));
  };
  const askToRemove = (item: LinkedItem) => {
    // Such items get a notice in place of the question, so no removal can start for them.
    if (item.forbidOmxChange) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    // Nothing is sent until the second button is pressed. The test presses that button by its
    // position, so keep the order.
    dispatch(
      actionsAlert.setCustomAlert(
        t('menuOption.menuListInOption.removeAlert.title'),
        t('menuOption.menuListInOption.removeAlert.description'),
        [
          {text: t('common.cancel')},
          {text: t('menuOption.menuListInOption.removeAlert.disable'), onPress: () => void remove(item)},
        ],
      ),
    );
  };

  // The picker's selection replaces all items of the option. Opened from an old list, it would
  // silently unlink items that were added elsewhere in the meantime. That is why the picker waits
  // for a fresh load and stays closed if the load gives no option.
  const [addItems] = useOneAtATime(async () => {
    // Loads the newest items of the option for the picker. `load` returns undefined while another shop is managed.
    const option = await failIfPageChanges(load);
    if (option && restaurantId) dispatch(openPicker(option, restaurantId));
  });
  return (
    <CustomSafeAreaView style={styles.page} testID="menuListInOption_page">
      <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
        {t('menuOption.menuListInOption.option', {value: name?.primary ?? ''})}
      </AppText>
      <FlatList
        contentContainerStyle={Column.List}
        data={items}
        keyExtractor={item => item.id}
        renderItem={({item}) => (
          <Item item={item} isBusy={removingIds.includes(item.id)} onRemove={() => askToRemove(item)} />
        )}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <NoItems />
          </NoRows>
        }
        refreshControl={<FocusAwareRefreshControl onRefresh={load} tintColor={Orange[600]} />}
        windowSize={5}
      />
      <ButtonBar
        mode="secondary"
        // While an item is being removed, the picker could still open with this item selected.
        disabled={!id || removingIds.length > 0}
        onPress={addItems}
        text={t('menuOption.menuListInOption.addMenu')}
        testID="menuListInOption_add"
      />
    </CustomSafeAreaView>
  );
}

const NoItems = () => (
  <EmptyList picture={<EmptyMenuPicture width={180} height={120} />} text={t('menuOption.menuListInOption.noMenu')} />
);

type ItemProps = {item: LinkedItem; isBusy: boolean; onRemove: () => void};

/**
 * The offline price follows in parentheses whenever it is a number. A price of 0 is therefore
 * still shown, while a missing one leaves only the first amount.
 */
const Item = ({item, isBusy, onRemove}: ItemProps) => (
  <View style={styles.item}>
    <AppIcon
      accessibilityLabel={`${t('common.delete')} ${item.name.primary}`}
      disabled={isBusy}
      hitSlop={10}
      icon={<Icon name="CloseCircle" width={24} height={24} color={isBusy ? Gray[300] : Red[600]} />}
      onPress={onRemove}
      testID={`menuListInOption_remove${item.id}`}
    />
    <MenuPhoto url={item.image?.smallUrl} size={70} />
    <View style={styles.texts}>
      <AppText fontWeight="Medium" numberOfLines={1}>
        {item.name.primary}
      </AppText>
      <AppText>
        {`${formatAmount(item.price?.exact)}฿ `}
        {typeof item.offlinePrice?.exact === 'number' && `(${formatAmount(item.offlinePrice.exact)}฿)`}
      </AppText>
      <AppText color={Gray[500]} numberOfLines={2}>
        {item.description?.primary}
      </AppText>
    </View>
  </View>
);

/**
 * `title` takes the same column as the list, so the heading lines up with the rows on wide
 * windows.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  title: {...Column.List, padding: Space.S16, borderBottomWidth: 1, borderColor: Gray[100]},
  item: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16},
  texts: {flex: 1},
});

export default MenuListInOption;
