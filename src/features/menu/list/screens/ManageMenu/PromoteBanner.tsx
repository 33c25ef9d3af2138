/*
 * Shows a slim banner whose icon opens a dialog about the web portal, where staff can copy or
 * share the address. The banner holds whether the dialog is open, and the dialog asks to be closed
 * through `closeModal`. Copying and sharing use the same address from the config in the store.
 * Copying leaves the dialog open and confirms with a toast, while sharing closes it first.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {clipboard} from '@/device/clipboard';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppIcon} from '@/ui/AppIcon';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {shareText} from '@/ui/shareText';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useButtonRow} from '@/ui/useButtonRow';

import {DesktopIcon, DesktopPicture} from '../../../pictures';

/** Recommends the web portal for larger screens, and shares its address. */
export function PromoteBanner() {
  // The state starts as closed at each mount, and isn't stored, so leaving the dialog open has no
  // effect on a later mount.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.banner}>
      <DesktopIcon width={32} height={24} />
      <AppText fontSize="S12" style={styles.text}>
        {t('menu.seeMoreOnDesktop')}
      </AppText>
      <AppIcon
        accessibilityLabel={t('share.omxManager.shareLink')}
        icon={<Icon name="Share" width={20} height={20} color={Orange[600]} />}
        onPress={() => setIsOpen(true)}
        style={styles.share}
        testID="manageMenu_portal"
      />
      <MerchantManagerModal isVisible={isOpen} closeModal={() => setIsOpen(false)} />
    </View>
  );
}

/**
 * The backdrop, the back button and the close button all end in `closeModal`, so the state in the
 * banner stays in step with what is visible.
 */
function MerchantManagerModal({isVisible, closeModal}: {isVisible: boolean; closeModal: () => void}) {
  const dispatch = useAppDispatch();
  const {row: rowStyle, button: buttonStyle} = useButtonRow();
  // Read once for the text, the copy and the share, so that staff send the same address as they
  // see. The config may not be loaded yet, hence the fallback to a string.
  const url = useAppSelector(({config}) => config.value?.omxConfig.omxManagerUrl) ?? '';

  const onCopy = async () => {
    // The second element of the result tells whether the device failed. In that case the handler
    // stops, so that the toast doesn't claim a copy that wasn't made.
    const [, failure] = await alertIfDeviceFails(clipboard.copy(url));
    if (failure) return;
    const icon = <Icon name="Link" width={24} height={24} color={Gray.white} />;
    dispatch(actionsToast.show(t('share.copyToClipboard'), icon));
  };
  const onShare = () => {
    // Closes the dialog before the share is requested, so that it isn't left open behind. The
    // result of sharing isn't awaited, because nothing here depends on it.
    closeModal();
    void shareText({url});
  };
  return (
    <AppModal
      isVisible={isVisible}
      onBackdropPress={closeModal}
      onBackButtonPress={closeModal}
      onCloseButtonPress={closeModal}
    >
      <View style={styles.dialog}>
        <AppText fontWeight="Bold" fontSize="S20" color={Orange[600]} textAlign="center" role="heading">
          {t('share.omxManager.title')}
        </AppText>
        <AppText textAlign="center">{t('share.omxManager.subtitle')}</AppText>
        <DesktopPicture width={240} height={160} />
        <AppText textAlign="center">{t('share.omxManager.content', {url})}</AppText>
        <View style={[rowStyle, styles.buttons]}>
          <AppButton
            mode="secondary"
            text={t('share.omxManager.copyLink')}
            onPress={onCopy}
            style={buttonStyle}
            testID="manageMenu_copyLink"
          />
          <AppButton
            text={t('share.omxManager.shareLink')}
            onPress={onShare}
            style={buttonStyle}
            testID="manageMenu_shareLink"
          />
        </View>
      </View>
    </AppModal>
  );
}

/**
 * `text` takes the free width and so pushes the icon to the right edge. The banner has padding
 * only on the left, because the padding of `share` gives the space on the right and also enlarges
 * the area to press. `buttons` stretches, as the dialog would otherwise center the row at its own
 * width.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingLeft: Space.S16,
    backgroundColor: Orange[10],
  },
  text: {flex: 1},
  share: {padding: Space.S12},
  dialog: {alignItems: 'center', gap: Space.S12, padding: Space.S8},
  buttons: {alignSelf: 'stretch'},
});
