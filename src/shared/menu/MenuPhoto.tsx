/*
 * Shows the square photo of a menu item, or what stands in for it. `Picture` chooses between
 * upload progress, photo, text and icon, and `MenuPhoto` turns the result into a button with a
 * camera badge if there is an `onPress`. The upload itself is up to the caller, who reports it
 * through `isUploading`.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

type Props = {
  url?: string | null;
  /**
   * Both width and height. The cutlery icon takes half of it, so 65 gives an icon of 32.5.
   */
  size: number;
  onPress?: () => void;
  isUploading?: boolean;
  /** Shows "Add photo" if the photo is missing, and not only an icon. */
  asksForPhoto?: boolean;
  /**
   * Set on the button only, so it has no effect without `onPress`.
   */
  testID?: string;
};

export function MenuPhoto({onPress, testID, isUploading = false, ...pictureProps}: Props) {
  const picture = <Picture {...pictureProps} isUploading={isUploading} />;
  if (!onPress) return picture;
  return (
    <TouchableOpacity
      accessibilityLabel={t('my_restaurant.add_photo')}
      disabled={isUploading}
      onPress={onPress}
      testID={testID}
    >
      {picture}
      <View style={styles.camera}>
        <Icon name="Camera" width={16} height={16} />
      </View>
    </TouchableOpacity>
  );
}

function Picture({url, size, isUploading, asksForPhoto}: Omit<Props, 'onPress' | 'testID'>) {
  const square = {width: size, height: size};
  // Comes before the check of `url`, so that replacing an existing photo also shows the progress.
  if (isUploading) {
    return (
      <View style={square}>
        <UploadProgress progress={-1} />
      </View>
    );
  }
  if (url) return <Image source={{uri: url}} style={[styles.photo, square]} />;
  // The text ignores the system's font scale, because the square has a fixed size and enlarged
  // text wouldn't fit.
  return (
    <View style={[styles.photo, styles.missing, square]}>
      {asksForPhoto ? (
        <AppText allowFontScaling={false} fontSize="S12" fontWeight="Medium" color={Gray[500]} textAlign="center">
          {t('my_restaurant.add_photo')}
        </AppText>
      ) : (
        <Icon name="Cutlery" width={size / 2} height={size / 2} color={Gray[300]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  photo: {borderRadius: Radius.R8, backgroundColor: Gray[50]},
  missing: {alignItems: 'center', justifyContent: 'center', padding: Space.S4},
  camera: {
    position: 'absolute',
    right: -Space.S4,
    bottom: -Space.S4,
    padding: Space.S4,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
