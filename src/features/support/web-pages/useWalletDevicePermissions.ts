/*
 * Connects the permission request with an alert in the words of the feature that asks. The alert
 * offers to cancel or to open the settings.
 */
import {t} from '@/i18n/i18n';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppPermission} from '@/ui/appPermission';
import {openSettings} from '@/ui/openSettings';

/** Requests access to the camera and the photos. `texts`: for the alert after a refusal. */
export function useWalletDevicePermissions(texts: 'digitalWallet' | 'corvipayMerchant', isNeeded = true) {
  const dispatch = useAppDispatch();
  // `texts` is the start of the translation keys: "digitalWallet" gives
  // `digitalWallet.permissionError.title`. A new value for `texts` needs the same four keys.
  useRequestDevicePermissions(isNeeded ? [AppPermission.Camera, AppPermission.Storage] : [], () =>
    dispatch(
      actionsAlert.setCustomAlert(t(`${texts}.permissionError.title`), t(`${texts}.permissionError.message`), [
        {text: t(`${texts}.permissionError.cancel`)},
        {text: t(`${texts}.permissionError.setting`), onPress: openSettings},
      ]),
    ),
  );
}
