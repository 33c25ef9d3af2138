/*
 * Shows a dialog with the number of the newest version and two buttons. Updating closes the popup
 * and opens the app's store listing, while "later" just closes it and saves nothing. The modal
 * gets no close handler, so the buttons are the two answers it offers.
 */
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {openAppStoreListing} from '@/shared/appStore/openAppStoreListing';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';

import {NewVersionPicture} from './pictures';

/** Offers a newer version of the app. */
export default function NewVersionUpdate() {
  const dispatch = useAppDispatch();
  // Undefined until the config has loaded. The optional chaining here and below lets the dialog
  // render even then.
  const config = useAppSelector(state => state.config.value?.omxConfig);
  // Must stay below the hooks, whose order React expects to be the same on each render.
  if (isE2E()) return null;

  const onPopupClose = () => dispatch(actionsPopup.close());
  // Closes first, so that the popup is gone when the user comes back from the store. Opening the
  // listing is asynchronous and isn't awaited.
  const onUpdate = () => {
    onPopupClose();
    fireAndForget(openAppStoreListing());
  };
  // The config holds one number for each platform, as the two releases can differ. Whatever isn't
  // iOS gets the Android number.
  const newestVersion = facts.os === 'ios' ? config?.versionCurrentIos : config?.versionCurrentAndroid;
  return (
    <AppModal isVisible>
      <View style={styles.content}>
        <NewVersionPicture width={216} height={144} />
        <Message
          title={t('settings.updateVersion.update')}
          text={t('settings.updateVersion.updateDescription', {version: newestVersion})}
        />
        <AppButton
          size="medium"
          width="96%"
          text={t('settings.updateVersion.updateNow')}
          onPress={onUpdate}
          testID="newVersionUpdate_update"
        />
        <AppButton
          mode="flat"
          size="medium"
          width="96%"
          text={t('settings.updateVersion.later')}
          onPress={onPopupClose}
          testID="newVersionUpdate_later"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S12, paddingVertical: Space.S8}});
