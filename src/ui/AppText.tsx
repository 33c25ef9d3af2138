import {memo, type Ref} from 'react';
import {Text as PlatformText, StyleSheet, type TextProps, type TextStyle} from 'react-native';

import {fitText} from './fitText';
import {addKeysToText} from './press';
import {FontSize, type FontSizeName, FontWeight, type FontWeightName, Gray} from './tokens';

export type AppTextProps = TextProps & {
  ref?: Ref<PlatformText>;
  fontWeight?: FontWeightName;
  fontSize?: FontSizeName;
  color?: TextStyle['color'];
  textAlign?: TextStyle['textAlign'];
};

/** A multiple of the font size. In smaller lines, the marks above and below Thai letters are cut off or touch. */
const LINE_HEIGHT = 1.65;

/** Text in the app's font. Draws nothing for an empty text or the number 0. */
export const AppText = memo(function AppText({
  children,
  fontWeight = 'Regular',
  fontSize = 'S14',
  color = Gray[850],
  textAlign,
  style,
  ...rest
}: AppTextProps) {
  if (!children) return null;
  const merged: TextStyle = StyleSheet.flatten<TextStyle>([
    FontWeight[fontWeight],
    FontSize[fontSize],
    {color, textAlign},
    style,
  ]);
  const lineHeight = merged.lineHeight ?? Math.ceil((merged.fontSize ?? 14) * LINE_HEIGHT);
  return (
    <PlatformText
      // Only browsers need these two functions.
      ref={rest.onPress ? addKeysToText : rest.adjustsFontSizeToFit ? fitText : undefined}
      {...rest}
      // In a parent that is too low, the text would lose the marks below its letters.
      style={{minHeight: lineHeight, ...merged, lineHeight}}
    >
      {children}
    </PlatformText>
  );
});
