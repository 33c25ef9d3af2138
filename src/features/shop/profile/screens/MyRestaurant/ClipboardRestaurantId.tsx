/*
 * Shows the current shop's public id in a small chip and puts it on the clipboard when pressed.
 * The id comes from the store, and a toast confirms the copy.
 */
import {StyleSheet} from 'react-native';

import {clipboard} from '@/device/clipboard';
import {t} from '@/i18n/i18n';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/** The shop's public id, which support asks for. A press copies it. */
export function ClipboardRestaurantId() {
  const dispatch = useAppDispatch();
  const id = useRestaurantPublicId();
  // Without an id, null or empty, this stops before touching the clipboard, so whatever the user
  // copied earlier survives and no success is announced. The toast waits for the copy to finish,
  // so a rejected copy shows no confirmation.
  const copy = async () => {
    if (!id) return;
    await clipboard.copy(id);
    const icon = <Icon name="Copy" width={24} height={24} color={Gray.white} />;
    dispatch(actionsToast.show(t('my_restaurant.copySuccess'), icon));
  };
  return (
    <TouchableOpacity hitSlop={8} onPress={() => void copy()} style={styles.chip} testID="myRestaurant_copyId">
      <AppText fontWeight="Medium" style={styles.text}>
        {t('my_restaurant.copy', {id: id ?? ''})}
      </AppText>
      <Icon name="Copy" width={20} height={20} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderRadius: Radius.R8,
    backgroundColor: Gray[50],
  },
  text: {flexShrink: 1},
});
