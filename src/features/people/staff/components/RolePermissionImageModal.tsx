/*
 * Shows a picture from the remote config in a full viewer, with a bottom sheet for saving it. A
 * long press opens the sheet, and both of its rows close it again through the same toggle. Saving
 * ends in a toast if it succeeds.
 */
import {StyleSheet} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {useToggle} from '@/base/useToggle';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {gallery} from '@/device/gallery';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {actionsToast} from '@/ui/operations/toast';
import {PhotoViewer} from '@/ui/PhotoViewer';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {hasPosBusiness} from '../posBusinesses';

/** A picture that shows the permissions of each role. A long press offers to save it. */
export function RolePermissionImageModal({close}: {close: () => void}) {
  const dispatch = useAppDispatch();
  const pictures = useRemoteConfigValue('rolePermissionImage');
  // The same address is displayed and saved, so the user gets the picture that is on the screen.
  const url = useAppSelector(hasPosBusiness) ? pictures.pos : pictures.omx;
  const [isSheetOpen, toggleSheet] = useToggle();

  const [onSave] = useOneAtATime(async () => {
    // Saving can only be started from the open sheet, so this toggle closes it. It runs before the
    // picture is saved, so the sheet doesn't stay open meanwhile.
    toggleSheet();
    // The second entry of the result is the failure. The toast must depend on it, or it would
    // report a picture as saved that isn't.
    const [, failure] = await alertIfDeviceFails(gallery.savePicture(url));
    if (!failure) dispatch(actionsToast.show(t('common.saved')));
  });

  return (
    <PhotoViewer isLight onClose={close} onLongPress={toggleSheet} url={url}>
      <SaveImageBottomSheet onCancel={toggleSheet} onSave={onSave} visible={isSheetOpen} />
    </PhotoViewer>
  );
}

type SheetProps = {visible: boolean; onSave: () => void; onCancel: () => void};

/**
 * Dismissing the sheet and pressing the cancel row have the same effect.
 */
const SaveImageBottomSheet = ({visible, onSave, onCancel}: SheetProps) => (
  <ModalBottomSheet onDismiss={onCancel} visible={visible}>
    <TouchableOpacity onPress={onSave} style={styles.row} testID="roleImage_save">
      <AppText fontSize="S16">{t('common.save')}</AppText>
    </TouchableOpacity>
    <TouchableOpacity onPress={onCancel} style={[styles.row, styles.last]} testID="roleImage_cancel">
      <AppText fontSize="S16">{t('common.cancel')}</AppText>
    </TouchableOpacity>
  </ModalBottomSheet>
);

const styles = StyleSheet.create({
  row: {paddingVertical: Space.S16},
  last: {borderTopWidth: 1, borderTopColor: Gray[100]},
});
