import type {StyleProp, TextStyle} from 'react-native';

import {AppText, type AppTextProps} from './AppText';

const SEPARATOR = '-$codeStyle-';

type Props = Omit<AppTextProps, 'children' | 'style'> & {
  children: string;
  baseStyle?: StyleProp<TextStyle>;
  /** The styles of the parts, in order. A part without a style gets `baseStyle`. */
  stylePositions?: StyleProp<TextStyle>[];
};

/** A text with several styles. Translations have "-$codeStyle-" between the parts. */
export const TextMultipleStyle = ({children, baseStyle, stylePositions = [], textAlign, ...rest}: Props) => (
  <AppText textAlign={textAlign}>
    {children.split(SEPARATOR).map((part, position) => (
      <AppText key={position} {...rest} style={stylePositions[position] || baseStyle}>
        {part}
      </AppText>
    ))}
  </AppText>
);
