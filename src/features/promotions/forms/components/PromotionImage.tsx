/*
 * Shows one of three things in the same square: the progress of an upload, the photo, or an icon
 * if there is no photo. A running upload wins over an existing photo. The component only displays;
 * choosing and uploading are up to the owner of `onImageEdit`.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Red, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

/**
 * A progress of 0 still counts as uploading, since the component compares with undefined instead
 * of testing for a truthy value.
 */
export type PhotoUpload = {
  /** The sent part of a new photo, from 0 to 1. Undefined if no photo is uploading. */
  progress?: number;
  onImageEdit: () => void;
};

/**
 * Both upload fields are optional here. Without `onImageEdit`, the edit button is left out.
 */
type Props = Partial<PhotoUpload> & {
  photo?: {uri?: string | null};
  error?: {image?: boolean};
  /**
   * Dims the picture and removes the edit button, even if `onImageEdit` is given.
   */
  disabled?: boolean;
};

/** The photo in the form of a promotion, with a button to replace it. */
export function PromotionImage({photo, progress, error, onImageEdit, disabled = false}: Props) {
  // Shared by the photo and the placeholder, so that an error or a lock shows on either. The
  // progress view doesn't use it.
  const look = [styles.photo, error?.image && styles.wrong, disabled && styles.locked];
  return (
    <View>
      {progress !== undefined ? (
        <View style={styles.photo}>
          <UploadProgress progress={progress} />
        </View>
      ) : photo?.uri ? (
        <Image source={{uri: photo.uri}} style={look} testID="promotionImage_photo" />
      ) : (
        <View style={[look, styles.missing]}>
          <Icon name="FoodServing" color={Gray[300]} width={32} height={32} />
        </View>
      )}
      {!disabled && onImageEdit && (
        <TouchableOpacity hitSlop={10} onPress={onImageEdit} style={styles.edit} testID="promotionImage_edit">
          <Icon name="Camera" color={Gray[700]} width={14} height={14} />
          <AppText allowFontScaling={false} fontSize="S12">
            {t('my_restaurant.edit')}
          </AppText>
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * The negative top margin of `edit` pulls the button up over the lower edge of the photo.
 */
const styles = StyleSheet.create({
  photo: {width: 62, height: 62, borderRadius: Radius.R8, backgroundColor: Gray[50]},
  missing: {alignItems: 'center', justifyContent: 'center'},
  wrong: {borderWidth: 2, borderColor: Red[600]},
  locked: {opacity: 0.5},
  edit: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S4,
    width: 50,
    height: 24,
    marginTop: -Space.S12,
    marginLeft: -Space.S4,
    borderRadius: 5,
    backgroundColor: Gray[100],
  },
});
