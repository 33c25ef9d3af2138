/*
 * Connects one row of the menu list to the store and to the operations that change an item. The
 * row gets only ids and looks the item up itself, so a change of that item reaches it without new
 * props. Permissions decide which handlers are passed to `MenuItem`: without a permission, the
 * handler is undefined. Pressing the row itself is always possible, and permission for that is
 * checked at the press.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {MenuItem} from '@/shared/menu/MenuItem';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {UncategorizedId} from '@/shared/menu/pseudoGroups';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {checkPermission, useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurantId} from '@/store/useRestaurant';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray} from '@/ui/tokens';

import {useWarningPopup} from '../../menuListContext';
import {manageMenuTracker, trackMenuPhotoUpload} from '../../menuTracker';
import {changeMenuPhoto} from '../../operations/menuPhoto';
import {turnMenuSwitch} from '../../operations/menuSwitch';

type Props = {id: string; groupId: string};

/** The row of an item in the menu tab. Staff can edit the item, switch it on and off, and add a missing photo. */
export const MenuTabItem = memo(function MenuTabItem({id, groupId}: Props) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const {explainOptions} = useWarningPopup();
  const item = useAppSelector(({menu}) => findMenuItemById(menu.value.items, id));
  // The row counts as busy in two cases: its id is among the status changes being fetched, or it
  // is the item now selected for a status change.
  const isFetching = useAppSelector(
    ({menu}) => menu.statusChangeFetchingMenuIds.includes(id) || menu.selectedMenuChangeStatus?.id === id,
  );
  const canSwitch = useHasPermission('MENU_UPDATE_STATUS');
  const canEdit = useHasPermission('MENU_EDIT');

  // Three outcomes: without a change nothing is tracked, a change with a `photoId` is tracked as a
  // success, and a change without one as a failure.
  const [onAddPhoto, isAddingPhoto] = useOneAtATime(async () => {
    if (!restaurantId) return;
    const change = await dispatch(changeMenuPhoto(id, restaurantId));
    if (!change) return;
    const {photoId: menuPhotoId} = change;
    const uploadPhotoStatus = menuPhotoId ? 'success' : 'fail';
    trackMenuPhotoUpload({restaurantId, uploadPhotoStatus, menuItemId: id, menuPhotoId});
  });

  // Stands after all the hooks, since React needs them to run in the same order at each render,
  // also when the item has gone from the store.
  if (!item || item.availableStatus === 'TERMINATED') return null;

  const edit = () => {
    // Tracked before the check, so attempts that end in the alert are counted as well.
    manageMenuTracker.onEditMenu(groupId, id);
    if (checkPermission('MENU_EDIT') && !item.forbidOmxChange) navigate('editMenu', {item});
    else dispatch(actionsAlert.tellNoEditPermission());
  };
  // Passes `explainOptions` along, so that the operation can hand required options to the popup,
  // whose state lives in the list and not in the row.
  const onSwitchChange = (pressedItem: LoadedMenuItem) => void dispatch(turnMenuSwitch(pressedItem, explainOptions));
  // An item whose photo has no small version counts as lacking one too.
  const lacksPhoto = !item.photo?.smallUrl;
  return (
    <TouchableOpacity onPress={edit} testID={`manageMenu_item${id}`}>
      <MenuItem
        data={item}
        uncategorize={groupId === UncategorizedId}
        isFetching={isFetching}
        onSwitchChange={canSwitch ? onSwitchChange : undefined}
        onAddPhoto={canEdit && !item.forbidOmxChange && lacksPhoto ? onAddPhoto : undefined}
        isAddingPhoto={isAddingPhoto}
        style={styles.row}
      />
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[100]},
});
