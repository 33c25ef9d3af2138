import type {StyleProp, TextStyle} from 'react-native';

import {AppText, type AppTextProps} from './AppText';

const MARKER = '-$codeStyle-';

type Props = Omit<AppTextProps, 'children' | 'style'> & {
  children: string;
  baseStyle?: StyleProp<TextStyle>;
  /** Styles of the parts between the markers, in order. The default is `baseStyle`. */
  stylePositions?: StyleProp<TextStyle>[];
};

/** A text with several styles. "-$codeStyle-" in the text separates the parts. */
export const TextMultipleStyle = ({children, baseStyle, stylePositions = [], textAlign, ...rest}: Props) => (
  <AppText textAlign={textAlign}>
    {children.split(MARKER).map((part, position) => (
      <AppText key={position} {...rest} style={stylePositions[position] || baseStyle}>
        {part}
      </AppText>
    ))}
  </AppText>
);
