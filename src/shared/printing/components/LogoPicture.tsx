import {Image, StyleSheet, View} from 'react-native';

import {Icon} from '@/ui/Icon';
import {Gray, Radius} from '@/ui/tokens';

type Props = {
  /** The URL of the picture. Without one, an icon of a shop is shown. */
  image?: string;
  /** Shows the picture in grey, as it looks on paper. */
  isPrinted?: boolean;
};

export const LogoPicture = ({image, isPrinted = false}: Props) => (
  <View style={styles.frame} testID="receipt_logo">
    {!image && <Icon name="Store" width={48} height={48} color={Gray[300]} />}
    {image && isPrinted && <Image source={{uri: image}} style={styles.picture} tintColor={Gray[500]} />}
    {image && <Image source={{uri: image}} style={[styles.picture, isPrinted && styles.faint]} />}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: Radius.R4,
    backgroundColor: Gray[50],
  },
  picture: {position: 'absolute', width: 100, height: 100},
  // Lies over the grey picture, whose tint hides all details.
  faint: {opacity: 0.4},
});
