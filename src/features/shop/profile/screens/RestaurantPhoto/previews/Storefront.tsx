import type {ReactNode} from 'react';
import {Image, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useRestaurantPart} from '@/store/useRestaurant';
import {AppText, type AppTextProps} from '@/ui/AppText';
import {pictureSource} from '@/ui/photos/pictureSource';
import {Svg} from '@/ui/svg';
import {Radius, Space} from '@/ui/tokens';

const WIDTH = 343;

type Props = {
  height: number;
  /** SVG shapes. Their coordinates are points from the top left corner. */
  drawing: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A drawing of a page for customers. The shop's photo and name are placed on top of it, as `children`. */
export const Storefront = ({height, drawing, style, children}: Props) => (
  <View style={[styles.place, {height}, style]}>
    <Svg width={WIDTH} height={height} viewBox={`0 0 ${WIDTH} ${height}`} fill="none" aria-hidden>
      {drawing}
    </Svg>
    {children}
  </View>
);

type PhotoProps = {url?: string | null; opacity?: number; left: number; top: number; width: number; height: number};

export const StorefrontPhoto = ({url, opacity, ...place}: PhotoProps) => (
  <Image source={pictureSource(url)} style={[styles.photo, {opacity}, place]} testID="storefront_photo" />
);

/** The shop's name in its own language. */
export function StorefrontName({style, ...text}: AppTextProps & {style: StyleProp<ViewStyle>}) {
  const name = useRestaurantPart(shop => shop?.businessInformation?.name?.primary);
  return (
    <View style={[styles.name, style]}>
      <AppText numberOfLines={1} allowFontScaling={false} {...text}>
        {name}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {alignSelf: 'center', width: WIDTH, margin: Space.S16},
  photo: {position: 'absolute', borderRadius: Radius.R8},
  name: {position: 'absolute', justifyContent: 'center'},
});
