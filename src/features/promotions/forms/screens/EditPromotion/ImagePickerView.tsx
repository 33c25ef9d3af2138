/*
 * Shows one of three things in the same pressable square: the progress of an upload, the chosen
 * photo, or a camera icon. Progress comes first, so it also covers an older photo while its
 * replacement uploads.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {FormHeading} from '@/ui/FormHeading';
import {Icon} from '@/ui/Icon';
import type {PhotoUploads} from '@/ui/photos/usePhotoUploads';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';
import type {PromotionForm} from './promotionForm';

type Props = {
  results: PromotionForm;
  /** The same as in `results`. */
  promotionPic: string;
  /**
   * `progress.menu` is undefined when there is no progress to show. A progress of 0 must still
   * show the bar, hence the comparison with undefined.
   */
  photos: PhotoUploads;
  onImagePicker: () => void;
};

/** The photo of the promotion. A press lets staff choose another one. */
export const ImagePickerView = ({results, promotionPic, photos, onImagePicker}: Props) => (
  <View style={styles.part}>
    <FormHeading
      text={t('promotion.add_pic')}
      error={results.errors.fieldPic && !photos.isUploading && t('promotion.photo_required')}
    />
    <TouchableOpacity
      accessibilityLabel={t('promotion.add_pic')}
      onPress={onImagePicker}
      style={styles.photo}
      testID="promotion_photo"
    >
      {photos.progress.menu !== undefined ? (
        <UploadProgress progress={photos.progress.menu} />
      ) : promotionPic ? (
        <Image source={{uri: promotionPic}} style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.missing]}>
          <Icon name="Camera" width={32} height={32} color={Gray[500]} />
        </View>
      )}
    </TouchableOpacity>
  </View>
);

/**
 * The square and its content have the same size, so the form does not jump when the photo replaces
 * the icon.
 */
const styles = StyleSheet.create({
  part: {gap: Space.S8},
  photo: {width: 150, height: 150},
  picture: {width: 150, height: 150, borderRadius: Radius.R8, backgroundColor: Gray[75]},
  missing: {alignItems: 'center', justifyContent: 'center'},
});
