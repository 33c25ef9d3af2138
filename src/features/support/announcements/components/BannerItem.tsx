/*
 * Draws a banner of the carousel as a picture to press.
 */
import {Image, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Space} from '@/ui/tokens';

import type {Banner} from '../state/banner';

type Props = {item: Banner; index: number; onClick: (banner: Banner) => void};

/**
 * Screen readers hear the name of the campaign category and a number from 1. Without an image, the
 * frame stays and can still be pressed.
 */
export const BannerItem = ({item, index, onClick}: Props) => (
  <TouchableOpacity
    // The server sends no text for the picture.
    accessibilityLabel={`${t('announcement.CAMPAIGN_PROMOTION')} ${index + 1}`}
    activeOpacity={1}
    onPress={() => onClick(item)}
    testID={`banner_${index}`}
  >
    <Image source={{uri: item.image ?? undefined}} style={styles.picture} />
  </TouchableOpacity>
);

/**
 * The height follows from the width, 140 for 350, so it doesn't depend on the loaded picture.
 */
const styles = StyleSheet.create({
  picture: {...Frame, width: '100%', aspectRatio: 2.5, marginBottom: Space.S8},
});
