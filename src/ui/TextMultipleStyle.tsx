import type {StyleProp, TextStyle} from 'react-native';

import {AppText, type AppTextProps} from './AppText';

const MARKER = '-$codeStyle-';

type Props = Omit<AppTextProps, 'children' | 'style'> & {
  children: string;
  baseStyle?: StyleProp<TextStyle>;
  /** Styles of the parts between the markers, by position; a gap takes the base style. */
  stylePositions?: StyleProp<TextStyle>[];
};

/** One paragraph whose marked stretches have styles of their own. */
export const TextMultipleStyle = ({children, baseStyle, stylePositions = [], textAlign, ...rest}: Props) => (
  <AppText textAlign={textAlign}>
    {children.split(MARKER).map((part, position) => (
      // A part is its position.
      <AppText key={position} {...rest} style={stylePositions[position] || baseStyle}>
        {part}
      </AppText>
    ))}
  </AppText>
);
