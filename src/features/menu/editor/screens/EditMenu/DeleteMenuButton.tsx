/*
 * Shows a delete button for an item that already exists, and asks before it deletes. A press opens
 * the alert, its confirm button starts the request, and a successful result calls onDeleted if the
 * screen is still there. The saving indicator follows the request, not the alert.
 */
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {useItemFormFields} from '../../useItemForm';

/** Deletes the item, after a confirmation. */
export function DeleteMenuButton({restaurantId, onDeleted}: {restaurantId: number; onDeleted: () => void}) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  // A new item has no stored record yet, so there is nothing to delete and the component renders
  // nothing.
  const item = useItemFormFields('params').params?.item;
  const [remove, isRemoving] = useOneAtATime(async (id: string) => {
    const [deleted] = await execPromise(dispatch(actionsMenu.deleteMenuItem({id, restaurantId})));
    // A failed request leaves the editor open. The check for unmounting keeps onDeleted from
    // acting on a screen that staff have already left while the request ran.
    if (deleted && !isUnmounted()) onDeleted();
  });
  if (!item) return null;

  const askToDelete = () =>
    dispatch(
      actionsAlert.setCustomAlert(t('menu.delete.alert_title'), t('menu.delete.alert_description'), [
        {text: t('menu.delete.cancel')},
        {text: t('menu.delete.ok'), onPress: () => remove(item.id)},
      ]),
    );
  return (
    <>
      <Saving visible={isRemoving} />
      <AppButton
        mode="flat"
        size="medium"
        onPress={askToDelete}
        startIcon={<Icon name="Bin" width={20} height={20} color={Gray[550]} />}
        style={styles.button}
        text={t('menu.delete.this_menu')}
        testID="editMenu_delete"
      />
    </>
  );
}

const styles = StyleSheet.create({button: {alignSelf: 'center', margin: Space.S16}});
