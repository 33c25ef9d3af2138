import type {ReactNode} from 'react';
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

import {useIsFontScaled, useMaxFontSizeMultiplier} from '../fontScale';
import {cardStyle} from './cardStyle';

type Props = {
  title: string;
  description: string;
  badge?: ReactNode;
  icon: IconName;
  /** Address of a photo that replaces the icon. */
  imageUrl?: string | null;
  /** True if the user may not use the card beside this one. Then the badge is beside the title, not above it. */
  isSingleBanner?: boolean;
  onPress: () => void;
  testID: string;
};

/** A card for campaigns or advertisements, with an icon beside the text. */
export function IconBanner({title, description, badge, icon, imageUrl, isSingleBanner, onPress, testID}: Props) {
  const {width} = useWindowDimensions();
  const isFontScaled = useIsFontScaled();
  const maxFontSizeMultiplier = useMaxFontSizeMultiplier();
  // On small phones, the text needs the space.
  const size = width < 360 || (isFontScaled && width < 600) ? 40 : 60;

  return (
    <TouchableOpacity onPress={onPress} style={[cardStyle, styles.card]} testID={testID}>
      <View style={[styles.row, isSingleBanner && styles.single]}>
        {imageUrl ? (
          <Image source={{uri: imageUrl}} style={[styles.picture, {width: size, height: size}]} />
        ) : (
          <Icon name={icon} width={size} height={size} />
        )}
        <View style={styles.texts}>
          {!isSingleBanner && badge && <View style={styles.badge}>{badge}</View>}
          <View style={styles.head}>
            <AppText
              fontWeight="Medium"
              numberOfLines={isFontScaled ? undefined : 1}
              maxFontSizeMultiplier={isSingleBanner ? undefined : maxFontSizeMultiplier}
              style={styles.title}
            >
              {title}
            </AppText>
            {isSingleBanner && badge}
          </View>
          <AppText
            fontSize="S12"
            color={Gray[550]}
            numberOfLines={isFontScaled ? undefined : 1}
            maxFontSizeMultiplier={maxFontSizeMultiplier}
          >
            {description}
          </AppText>
        </View>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // The height with a badge, so that the card doesn't grow when the badge has loaded.
  card: {justifyContent: 'center', minHeight: 90, padding: Space.S8},
  row: {flexDirection: 'row', alignItems: 'center'},
  single: {alignItems: 'flex-start'},
  picture: {borderRadius: Radius.R8},
  texts: {flex: 1, marginLeft: Space.S8},
  badge: {alignItems: 'flex-start', marginBottom: Space.S4},
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  title: {flex: 1},
});
