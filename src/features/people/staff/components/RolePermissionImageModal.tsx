import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useToggle} from '@/base/useToggle';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {gallery} from '@/device/gallery';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {AppPermission, permissionMessage, requestAppPermission} from '@/ui/appPermission';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {actionsToast} from '@/ui/operations/toast';
import {PhotoViewer} from '@/ui/PhotoViewer';
import {askForSettings} from '@/ui/photos/cameraAccess';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {hasPosBusiness} from '../branches';

/** Newer systems save a picture without leave, so the saving goes on whatever the answer is. */
async function checkAndroidPermission() {
  if (facts.os !== 'android' || (await requestAppPermission(AppPermission.Storage))) return;
  askForSettings(permissionMessage([AppPermission.Storage]));
}

/** Shows what each role may do. A long press offers to keep the picture. */
export function RolePermissionImageModal({close}: {close: () => void}) {
  const dispatch = useAppDispatch();
  const pictures = useRemoteConfigValue('rolePermissionImage');
  const url = useAppSelector(hasPosBusiness) ? pictures.pos : pictures.omx;
  const [isSaving, toggleSaving] = useToggle();

  const [onSave] = useOneAtATime(async () => {
    toggleSaving();
    await checkAndroidPermission();
    const [, failure] = await execPromise(gallery.savePicture(url));
    if (!failure) dispatch(actionsToast.show(t('common.saved')));
  });

  return (
    <PhotoViewer isLight onClose={close} onLongPress={toggleSaving} url={url}>
      <SaveImageBottomSheet onCancel={toggleSaving} onSave={onSave} visible={isSaving} />
    </PhotoViewer>
  );
}

type SheetProps = {visible: boolean; onSave: () => void; onCancel: () => void};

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
