/*
 * Draws a title as one line of bold text that screen readers announce as a heading; a longer title
 * is cut off instead of wrapping.
 */
import type {ColorValue} from 'react-native';

import {AppText} from './AppText';
import {Box} from './Box';

type Props = {title: string; tintColor?: ColorValue; marginLeft?: number};

export const HeaderTitle = ({title, tintColor, marginLeft}: Props) => (
  <Box flex={1} justify="center" style={{marginLeft}}>
    <AppText
      role="heading"
      fontWeight="Bold"
      fontSize="S18"
      color={tintColor}
      numberOfLines={1}
      maxFontSizeMultiplier={1.3}
    >
      {title}
    </AppText>
  </Box>
);
