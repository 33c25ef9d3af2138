/*
 * Draws one notice of the carousel as a card that can be pressed, with an icon, a title and at
 * most two lines of description. Larger system fonts give a larger icon and a wider gap.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

import {useIsFontScaled, useMaxFontSizeMultiplier} from '../fontScale';
import type {Notice} from './notice';

export function AlertNoticeItem({notice}: {notice: Notice}) {
  const {title, description, bgColor, icon, onPress} = notice;
  const isFontScaled = useIsFontScaled();
  const maxFontSizeMultiplier = useMaxFontSizeMultiplier();
  // A white icon background would vanish on a white card, so it turns grey there, and the card
  // gets a visible border and a shadow.
  const isWhite = bgColor === Gray.white;
  const iconSize = isFontScaled ? 40 : 32;
  return (
    <TouchableOpacity
      onPress={onPress}
      style={[
        styles.card,
        {backgroundColor: bgColor, gap: isFontScaled ? Space.S16 : Space.S8},
        isWhite && styles.white,
      ]}
    >
      <View style={[styles.icon, {backgroundColor: isWhite ? Gray[25] : Gray.white}]}>
        <Icon name={icon} width={iconSize} height={iconSize} />
      </View>
      <View style={styles.texts}>
        <AppText fontWeight="Bold" maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {title}
        </AppText>
        <AppText fontSize="S12" numberOfLines={2} maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {description}
        </AppText>
      </View>
      <Icon name="RightArrow" width={18} height={18} color={Gray[700]} />
    </TouchableOpacity>
  );
}

/**
 * Each card has a border, transparent by default, so that the white style changes only its colour
 * and not the layout. The icon radius of 20 is half of the larger size (40), which keeps both
 * sizes round.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    padding: Space.S8,
    borderWidth: 0.5,
    borderColor: 'transparent',
    borderRadius: Radius.R8,
  },
  white: {borderColor: Gray[100], boxShadow: '0 1px 4px #0000000F'},
  icon: {borderRadius: 20},
  texts: {flex: 1},
});
