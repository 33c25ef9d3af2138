import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

type ImageProps = {
  photo?: string;
  /** The sent part of a new photo, from 0 to 1. Undefined if no photo is uploading. */
  progress?: number;
  /** Lets staff choose another photo. */
  onImageEdit: () => void;
  disabled: boolean;
};

/** The photo, as a button unless it is disabled. */
export function EditMenuImage({onImageEdit, ...pictureProps}: ImageProps) {
  const picture = <Picture {...pictureProps} />;
  if (pictureProps.disabled) return picture;
  return (
    <TouchableOpacity
      accessibilityLabel={t('my_restaurant.add_photo')}
      onPress={onImageEdit}
      testID="editMenu_changePhoto"
    >
      {picture}
      <View style={styles.camera}>
        <Icon name="Camera" width={20} height={20} />
      </View>
    </TouchableOpacity>
  );
}

/** The photo, the progress of its upload, or a text that it is missing. */
function Picture({photo, progress, disabled}: Omit<ImageProps, 'onImageEdit'>) {
  if (progress !== undefined) {
    return (
      <View style={styles.photo}>
        <UploadProgress progress={progress} />
      </View>
    );
  }
  if (photo) {
    return <Image source={{uri: photo}} style={[styles.photo, disabled && styles.locked]} testID="editMenu_photo" />;
  }
  return (
    <View style={styles.missing}>
      <AppText allowFontScaling={false} color={Gray[500]} fontWeight="Medium">
        {t('my_restaurant.add_photo')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  photo: {width: 150, height: 150, borderRadius: Radius.R8, backgroundColor: Gray[50]},
  locked: {opacity: 0.5},
  missing: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 120,
    height: 120,
    borderRadius: Radius.R8,
    backgroundColor: Gray[100],
  },
  camera: {
    position: 'absolute',
    right: -Space.S4,
    bottom: -Space.S4,
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
