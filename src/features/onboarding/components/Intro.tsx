import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

/** Limits the system's font size on these pages, since their cards have no room for larger texts. */
export const maxFontSizeMultiplier = 1.3;

/** A picture, a title and a description above a list of tasks. */
export const Intro = ({picture, title, text}: {picture: ReactNode; title: string; text: string}) => (
  <View style={styles.intro}>
    {picture}
    <AppText fontSize="S20" fontWeight="Bold" maxFontSizeMultiplier={maxFontSizeMultiplier} role="heading">
      {title}
    </AppText>
    <AppText maxFontSizeMultiplier={maxFontSizeMultiplier} textAlign="center">
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({intro: {alignItems: 'center', gap: Space.S8, paddingBottom: Space.S8}});
