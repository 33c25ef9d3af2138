/*
 * Shows the QR code of the loaded reward card and lets the user save it to the gallery.
 * `RewardCardLoader` supplies the setting, whose `qrcode` text goes to the page. A press of the
 * button captures the white view behind the ref, so the saved picture holds the code and its
 * margins, but neither the description nor the button. Without a text, no code is drawn and the
 * button stays disabled.
 */
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {captureView} from '@/device/capture';
import {gallery} from '@/device/gallery';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {DownloadIcon} from '@/ui/DownloadIcon';
import {actionsToast} from '@/ui/operations/toast';
import {QrCode} from '@/ui/QrCode';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {RewardCardLoader} from '../../components/RewardCardLoader';

function QrCodePage({text}: {text?: string | null}) {
  const dispatch = useAppDispatch();
  const picture = useRef<View>(null);

  // The second item of the returned pair is the failure. `savePicture` runs only after a
  // successful capture, so the toast appears only if both steps worked.
  const save = async () => {
    const [, failure] = await alertIfDeviceFails(captureView(picture).then(gallery.savePicture));
    if (!failure) dispatch(actionsToast.show(t('rewardCard.qr.toast')));
  };

  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        {/* `collapsable={false}` keeps Android from removing the view, since `captureView` needs it. */}
        <View ref={picture} collapsable={false} style={styles.picture}>
          {text ? <QrCode text={text} size={200} /> : null}
        </View>
        <AppText color={Gray[550]} textAlign="center">
          {t('rewardCard.qr.description')}
        </AppText>
        <AppButton
          disabled={!text}
          startIcon={<DownloadIcon color={Gray.white} />}
          text={t('share.download')}
          onPress={save}
          testID="qrcodeCard_save"
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/** The QR code with which customers sign up for the reward card. Staff can save it as a picture. */
const QrcodeCard: Screen = () => (
  <RewardCardLoader>{({setting}) => <QrCodePage text={setting.qrcode} />}</RewardCardLoader>
);

/**
 * The padding of `picture` is part of the saved image: a code of 200 with 40 at each side gives a
 * width of 280.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {alignItems: 'center', gap: Space.S24, padding: Space.S16},
  picture: {paddingTop: 64, paddingBottom: 40, paddingHorizontal: 40, backgroundColor: Gray.white},
});

export default QrcodeCard;
