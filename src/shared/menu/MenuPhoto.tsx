import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

type Props = {
  url?: string | null;
  size: number;
  onPress?: () => void;
  isUploading?: boolean;
  /** Shows "Add photo" if the photo is missing, and not only an icon. */
  asksForPhoto?: boolean;
  testID?: string;
};

export function MenuPhoto({url, size, onPress, isUploading = false, asksForPhoto = false, testID}: Props) {
  const square = {width: size, height: size};
  const photo = isUploading ? (
    <View style={square}>
      <UploadProgress progress={-1} />
    </View>
  ) : url ? (
    <Image source={{uri: url}} style={[styles.photo, square]} />
  ) : (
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
  if (!onPress) return photo;
  return (
    <TouchableOpacity
      accessibilityLabel={t('my_restaurant.add_photo')}
      disabled={isUploading}
      onPress={onPress}
      testID={testID}
    >
      {photo}
      <View style={styles.camera}>
        <Icon name="Camera" width={16} height={16} />
      </View>
    </TouchableOpacity>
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
