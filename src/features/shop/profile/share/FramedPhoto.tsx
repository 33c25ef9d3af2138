import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {pictureSource} from '@/ui/photos/pictureSource';
import {Gray} from '@/ui/tokens';

type Props = {
  size: number;
  /** URL of the photo. "" shows a placeholder. */
  photo: string;
  /** URL of the frame, which is transparent in the middle. */
  frame?: string;
  children: ReactNode;
};

/** A square photo with one of the platform's frames. */
export const FramedPhoto = ({size, photo, frame, children}: Props) => (
  <View style={{width: size, height: size}}>
    <Image source={pictureSource(photo)} style={styles.layer} testID="framedPhoto_photo" />
    {frame && <Image source={{uri: frame}} style={styles.layer} testID="framedPhoto_frame" />}
    {children}
  </View>
);

type NameProps = {name: string; fontSize: number; left: number; top: number; width: number; height: number};

/** The shop's name, in the space that the frames have for it. */
export const FrameName = ({name, fontSize, ...place}: NameProps) => (
  <View style={[styles.name, place]}>
    <AppText
      allowFontScaling={false}
      numberOfLines={1}
      fontWeight="Bold"
      color={Gray[850]}
      style={{fontSize}}
      testID="framedPhoto_name"
    >
      {name}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  // Without a size, the placeholder would keep its own.
  layer: {position: 'absolute', width: '100%', height: '100%'},
  name: {position: 'absolute', alignItems: 'center', justifyContent: 'center'},
});
