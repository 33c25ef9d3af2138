/*
 * Draws the square picture tile of a promotion. While an upload runs, its progress replaces
 * everything else. Otherwise a photo wins over a colour, and a grey tag icon stands in when both
 * are empty. The edit badge lies on top and needs a photo or a colour as well as `showEditIcon`.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

import {DisplayIcon, type PromotionIconFields} from './DisplayIcon';

export type DisplayImageProps = PromotionIconFields & {
  loading?: boolean;
  /** The progress of the upload, from 0 to 1. */
  percent?: number;
  imageUrl?: string;
  /** "#" and eight hexadecimal digits. */
  color?: string;
  showEditIcon?: boolean;
};

/** The photo of a promotion, or an icon on its colour. */
export function DisplayImage({
  loading = false,
  percent = 0,
  imageUrl,
  color,
  showEditIcon = false,
  ...kind
}: DisplayImageProps) {
  if (loading) {
    return (
      <View style={styles.tile}>
        <UploadProgress progress={percent} />
      </View>
    );
  }
  return (
    <View style={[styles.tile, styles.image, {backgroundColor: color || Gray[75]}]}>
      {renderPicture({imageUrl, color, ...kind})}
      {showEditIcon && Boolean(imageUrl || color) && (
        <View style={styles.edit} testID="promotionImage_editIcon">
          <Icon name="Camera" color={Gray.white} width={16} height={16} />
          <AppText allowFontScaling={false} color={Gray.white} fontSize="S12">
            {t('common.edit')}
          </AppText>
        </View>
      )}
    </View>
  );
}

function renderPicture({imageUrl, color, ...kind}: DisplayImageProps) {
  // The absolute fill takes the photo out of the layout, so it covers the whole tile, background
  // included. The tile's hidden overflow clips it to the round corners.
  if (imageUrl) return <Image source={{uri: imageUrl}} style={StyleSheet.absoluteFill} testID="promotionImage_photo" />;
  // The fields in `kind` matter only in this case: without a colour, the kind of discount has no
  // effect on the tile.
  if (color) return <DisplayIcon {...kind} />;
  return <Icon name="DiscountTag" color={Gray[300]} width={45} height={45} />;
}

const styles = StyleSheet.create({
  tile: {width: 120, height: 120},
  image: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: Radius.R8},
  edit: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    borderTopLeftRadius: Radius.R8,
    backgroundColor: 'rgba(69, 69, 69, 0.5)',
  },
});
