import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';
import {ErrorText} from '@/ui/ErrorText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

import {DisplayImage, type DisplayImageProps} from './DisplayImage';

type Props = Omit<DisplayImageProps, 'showEditIcon'> & {
  style?: StyleProp<ViewStyle>;
  /** Shows an error: the photo is missing. */
  requireFieldPic?: boolean;
  /** Called when staff press the image. */
  onImagePicker?: () => void;
  disable?: boolean;
};

/** The image of a promotion, in its form and in `ImagePickerModal`. */
export const ImagePickerView = ({style, requireFieldPic = false, onImagePicker, disable = false, ...image}: Props) => (
  <View style={[styles.area, style]}>
    {requireFieldPic && <ErrorText>{t('createPromotionStoreFront.photoRequire')}</ErrorText>}
    <TouchableOpacity
      accessibilityLabel={t('createPromotionStoreFront.promotionImage')}
      disabled={disable || image.loading}
      onPress={onImagePicker}
      testID="promotionImage"
    >
      <DisplayImage {...image} showEditIcon={!disable} />
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({area: {alignItems: 'center', gap: Space.S8}});
