/*
 * Asks for access to the camera and the storage while the wallet needs it, and passes on an alert
 * whose second button opens the device's settings.
 */
import {links} from '@/device/links';
import {usePageAccess} from '@/shared/web-page/usePageAccess';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppPermission} from '@/ui/appPermission';

type Texts = {title: string; message: string; cancel: string; setting: string};

/** The wallet's pages take pictures and read them from the device. */
export function useWalletAccess(isNeeded: boolean, {title, message, cancel, setting}: Texts) {
  const dispatch = useAppDispatch();
  const openSettings = () => void links.openSettings().catch(() => {});
  // Hooks must run at each render, so `isNeeded` can't skip the call. It empties the list instead.
  usePageAccess(isNeeded ? [AppPermission.Camera, AppPermission.Storage] : [], () =>
    dispatch(actionsAlert.setCustomAlert(title, message, [{text: cancel}, {text: setting, onPress: openSettings}])),
  );
}
