import {useId} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {t} from '@/i18n/i18n';
import {useLacksPickup} from '@/shared/menu/pickup';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';
import {useCancellableWait} from '@/ui/useCancellableWait';
import {waitForPhotoUpload} from '../../operations/itemPhoto';
import type {ItemForm} from '../../state/editMenuPage';
import {saveItem} from './saveItem';
import type {Origin} from './saveTracker';

type Props = {
  shop: Business;
  /** The form as it was filled when the editor opened. */
  openedForm: ItemForm;
  origin: Origin;
  onSaved: () => void;
};

export function SaveMenuBar({shop, openedForm, origin, onSaved}: Props) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const isUnmounted = useUnmountCheck();
  const lacksPickup = useLacksPickup();
  const [waitFor, giveUp] = useCancellableWait();
  const [save, isSaving] = useOneAtATime(async () => {
    // Also falsy if staff give up.
    const isPhotoUploaded = await waitFor(waitForPhotoUpload());
    if (!isPhotoUploaded || isUnmounted()) return;
    const isSaved = await dispatch(saveItem({formId, shop, openedForm, lacksPickup, origin}));
    if (isSaved && !isUnmounted()) onSaved();
  });
  return (
    <View style={styles.bar}>
      <Saving onGiveUp={giveUp} visible={isSaving} />
      <AppButton
        mode="secondary"
        onPress={goBack}
        style={styles.button}
        text={t('common.cancel')}
        testID="editMenu_cancel"
      />
      <AppButton onPress={save} style={styles.button} testID="editMenu_save" />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: Space.S16},
  button: {flex: 1},
});
