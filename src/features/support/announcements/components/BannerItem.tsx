import {Image, StyleSheet} from 'react-native';

import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

import type {Banner} from '../state/banner';

type Props = {item: Banner; index: number; onClick: (banner: Banner) => void};

export const BannerItem = ({item, index, onClick}: Props) => (
  <TouchableOpacity activeOpacity={1} onPress={() => onClick(item)} testID={`banner_${index}`}>
    <Image source={{uri: item.image ?? undefined}} style={styles.picture} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 2.5,
    marginBottom: Space.S8,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
  },
});
