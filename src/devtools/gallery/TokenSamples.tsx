/*
 * Renders the design tokens themselves: a swatch for each shade, a line for each font size, a
 * sample of each weight, and texts with mixed scripts and styles. The lists come from the token
 * objects, so a new shade, size or weight shows up without a change here.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {
  Blue,
  FontSize,
  type FontSizeName,
  FontWeight,
  type FontWeightName,
  Gray,
  Green,
  MxBlue,
  Orange,
  Radius,
  Red,
  Space,
  Yellow,
} from '@/ui/tokens';

import {Row} from './Section';

/**
 * The shorthand keys become the palette titles, in this order. A new palette has to be added by
 * hand.
 */
const palettes = {Gray, Orange, Blue, MxBlue, Green, Red, Yellow};

/**
 * Object.keys is typed as string[], which the fontSize and fontWeight props would refuse. The cast
 * is right as long as the record has no keys beyond its type.
 */
const keys = <Key extends string>(record: Record<Key, unknown>) => Object.keys(record) as Key[];

/** Has marks above and below the letters, to check that none is cut off. */
const thai = 'ที่อยู่ ปู่ ญี่ปุ่น กั้น';

/**
 * Shades with whole numbers as keys come first, in rising order, as JavaScript orders them; names
 * such as white follow.
 */
export const TokenSamples = () => (
  <>
    {Object.entries(palettes).map(([name, palette]) => (
      <View key={name}>
        <AppText fontSize="S12">{name}</AppText>
        <View style={styles.palette}>
          {Object.entries(palette).map(([shade, color]) => (
            <View key={shade} style={[styles.shade, {backgroundColor: color}]}>
              <AppText fontSize="S8" style={styles.shadeName}>
                {shade}
              </AppText>
            </View>
          ))}
        </View>
      </View>
    ))}
    {keys<FontSizeName>(FontSize).map(size => (
      <AppText key={size} fontSize={size} numberOfLines={1}>
        {size} {thai} Order 128
      </AppText>
    ))}
    <Row>
      {keys<FontWeightName>(FontWeight).map(weight => (
        <AppText key={weight} fontSize="S18" fontWeight={weight}>
          {weight} {thai}
        </AppText>
      ))}
    </Row>
    <Row>
      <AppText>AppText</AppText>
      <AppText color={Gray[700]}>Kit text</AppText>
      <AppText>外卖订单</AppText>
    </Row>
    <TextMultipleStyle stylePositions={[undefined, {...FontWeight.Bold, color: Orange[600]}]}>
      Recommend: -$codeStyle-Edit the order-$codeStyle- instead of canceling.
    </TextMultipleStyle>
  </>
);

/**
 * Shade names sit on a white strip, so they stay readable on dark colours.
 */
const styles = StyleSheet.create({
  palette: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S4},
  shade: {alignItems: 'center', justifyContent: 'flex-end', width: 44, height: 44, borderRadius: Radius.R4},
  shadeName: {backgroundColor: Gray.white},
});
