import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {Orange} from '@/ui/tokens';

export const BAND_HEIGHT = 180;

/** The picture of a consent screen, as wide as the screen. */
export const PictureBand = ({children}: {children: ReactNode}) => <View style={styles.band}>{children}</View>;

const styles = StyleSheet.create({
  band: {
    height: BAND_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Orange[10],
  },
});
