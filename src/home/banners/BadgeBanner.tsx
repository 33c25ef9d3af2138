/*
 * Lays out a pressable box for the home: a bold title with an arrow, a description below, and the
 * caller's icon at the end of the row. It keeps no state, and the caller decides what a press
 * does.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

type Props = {title: string; description: string; icon: ReactNode; badgeColor: string; onPress: () => void};

/** A box with an icon beside the text. `badgeColor`: its background. */
export const BadgeBanner = ({title, description, icon, badgeColor, onPress}: Props) => (
  <TouchableOpacity onPress={onPress} style={[styles.box, {backgroundColor: badgeColor}]}>
    <View style={styles.texts}>
      <View style={styles.title}>
        <AppText fontSize="S16" fontWeight="Bold" color={Gray[700]} style={styles.shrinks}>
          {title}
        </AppText>
        <Icon name="RightArrowCircleFilled" width={14} height={14} color={Gray[550]} />
      </View>
      <AppText color={Gray[700]}>{description}</AppText>
    </View>
    {icon}
  </TouchableOpacity>
);

/**
 * `texts` takes the width that the icon leaves. React Native doesn't shrink items by default, so
 * without `shrinks` a long title would push the arrow out of its row.
 */
const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S12, borderRadius: Radius.R8},
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  shrinks: {flexShrink: 1},
});
