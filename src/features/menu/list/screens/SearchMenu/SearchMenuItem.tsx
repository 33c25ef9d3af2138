/*
 * Shows one found item as a row that opens the editor when pressed, while its switch reports to
 * the list. The permission to edit is checked at the press, so staff without it still see the row
 * and get an alert instead of the editor.
 */
import {navigate} from '@/base/navigate';
import {MenuItem} from '@/shared/menu/MenuItem';
import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';

type Props = {
  item: FoundMenuItem;
  index: number;
  /** Without it, there is no switch. */
  onSwitchChange?: (item: FoundMenuItem) => void;
};

export const SearchMenuItem = memo(function SearchMenuItem({item, index, onSwitchChange}: Props) {
  const dispatch = useAppDispatch();
  // Selects a boolean and not the whole list of ids, so a status change of another item doesn't
  // render this row again.
  const isFetching = useAppSelector(({menu}) => menu.statusChangeFetchingMenuIds.includes(item.id));

  const edit = () => {
    if (checkPermission('MENU_EDIT')) navigate('editMenu', {item});
    else dispatch(actionsAlert.tellNoPermission());
  };
  return (
    <TouchableOpacity onPress={edit} testID={`searchMenu_item${index}`}>
      <MenuItem
        data={item}
        isFetching={isFetching}
        onSwitchChange={onSwitchChange}
        nameTestID={`searchMenu_itemName${index}`}
      />
    </TouchableOpacity>
  );
});
