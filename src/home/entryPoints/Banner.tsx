/*
 * Lays out a pressable card: a picture or photo on top, then a title with a badge, then a
 * description of up to two lines. It keeps no data of its own; the callers supply the content and
 * the press handler.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {useMaxFontSizeMultiplier} from '../fontScale';
import {cardStyle} from './cardStyle';

type Props = {
  /**
   * May be missing. The title line is then empty, and `testID` takes its place as the `meaning` of
   * the button.
   */
  title?: string | null;
  description?: string | null;
  /**
   * `false` is fine too and renders nothing, so callers can write a condition before the badge.
   */
  badge?: ReactNode;
  /**
   * Required even if there is a photo, because it shows when `imageUrl` is null, undefined or
   * empty.
   */
  picture: ReactNode;
  /** Address of a photo that replaces `picture`. */
  imageUrl?: string | null;
  onPress: () => void;
  testID: string;
};

/** A card for campaigns or advertisements, with a picture above the text. */
export function Banner({title, description, badge, picture, imageUrl, onPress, testID}: Props) {
  // A wide screen gets a picture of 100 in a card of at least 200, others 52 in at least 150. The
  // card's height is a minimum, so longer text can still make it grow.
  const isWide = useIsWide();
  const maxFontSizeMultiplier = useMaxFontSizeMultiplier();
  return (
    <TouchableOpacity
      // When this changes, presses are ignored for a moment.
      meaning={title ?? testID}
      onPress={onPress}
      style={[cardStyle, {minHeight: isWide ? 200 : 150}]}
      testID={testID}
    >
      <View style={[styles.picture, {height: isWide ? 100 : 52}]}>
        {imageUrl ? <Image source={{uri: imageUrl}} style={styles.photo} /> : picture}
      </View>
      <View style={styles.texts}>
        <View style={styles.head}>
          <AppText
            fontWeight="Medium"
            fontSize="S16"
            numberOfLines={1}
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            style={styles.title}
          >
            {title}
          </AppText>
          {badge}
        </View>
        <AppText color={Gray[550]} numberOfLines={2} maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {description}
        </AppText>
      </View>
    </TouchableOpacity>
  );
}

/**
 * `overflow: 'hidden'` cuts the photo to the rounded upper corners. `flex: 1` gives the title the
 * width that the badge leaves.
 */
const styles = StyleSheet.create({
  picture: {overflow: 'hidden', borderTopLeftRadius: Radius.R8, borderTopRightRadius: Radius.R8},
  photo: {width: '100%', height: '100%', resizeMode: 'cover'},
  texts: {padding: Space.S8},
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  title: {flex: 1},
});
