/*
 * Draws a row of round-trip-free buttons for three apps, for saving and for the system's share
 * sheet. They differ just in the kind they pass to the capture callback; the capturing, the dialog
 * and the sharing happen in the parent's hook. The parent also decides about visibility, which
 * depends on whether the current frame is allowed.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {DownloadIcon} from '@/ui/DownloadIcon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {AppShareType, type ShareKind} from './shareKinds';

type Props = {
  isVisible: boolean;
  /** Captures the picture, and shares or saves it. */
  capture: (kind: ShareKind) => void;
};

/**
 * The order here is the order on the screen. The kind serves as the key, as the end of the test id
 * and as the argument of the capture. The pictures are written out one by one because the bundler
 * needs a literal path in require.
 */
const apps: {kind: ShareKind; label: string; picture: ImageSourcePropType}[] = [
  {kind: 'facebook', label: 'Facebook', picture: require('../../../../../../assets/facebook.webp')},
  {kind: 'instagram', label: 'Instagram', picture: require('../../../../../../assets/instagram.webp')},
  {kind: 'twitter', label: 'Twitter', picture: require('../../../../../../assets/twitter.webp')},
];

export function SocialShare({isVisible, capture}: Props) {
  // Without an allowed frame the whole area is left out, so a locked picture has no button that
  // could capture it.
  if (!isVisible) return null;
  // Saving has its own touchable because it draws an icon component and not an image file; its
  // size of 48 matches the pictures beside it.
  return (
    <View style={styles.area}>
      <View style={styles.row}>
        {apps.map(({kind, label, picture}) => (
          <PictureButton key={kind} label={label} picture={picture} onPress={() => capture(kind)} testID={kind} />
        ))}
        <TouchableOpacity
          accessibilityLabel={t('share.download')}
          onPress={() => capture(AppShareType.Save)}
          testID="socialShare_save"
        >
          <DownloadIcon color={Orange[600]} size={48} />
        </TouchableOpacity>
        <PictureButton
          label={t('share.share')}
          picture={require('../../../../../../assets/other.webp')}
          onPress={() => capture(AppShareType.Other)}
          testID="other"
        />
      </View>
      <AppText fontSize="S18" color={Gray[500]}>
        {t('share.share')}
      </AppText>
    </View>
  );
}

type ButtonProps = {label: string; picture: ImageSourcePropType; onPress: () => void; testID: string};

/**
 * The label is for screen readers, as the button shows no text. The test id is built from a
 * prefix, so other becomes socialShare_other, although the kind passed to the capture is written
 * with a capital letter.
 */
const PictureButton = ({label, picture, onPress, testID}: ButtonProps) => (
  <TouchableOpacity accessibilityLabel={label} activeOpacity={1} onPress={onPress} testID={`socialShare_${testID}`}>
    <Image source={picture} style={styles.picture} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  area: {alignItems: 'center', gap: Space.S4, marginTop: Space.S32},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  picture: {width: 48, height: 48},
});
