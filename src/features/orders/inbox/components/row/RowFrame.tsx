import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import {facts} from '@/device/facts';
import {TouchableOpacity} from '@/ui/TouchableOpacity';

import type {RowDesignProps} from './rowProps';

type Props = Pick<RowDesignProps, 'item' | 'place' | 'goToOrderDetail'> & {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A row that opens its order wherever it is pressed, except on its ready button. */
export const RowFrame = ({item, place, goToOrderDetail, style, children}: Props) => (
  <TouchableOpacity
    // On iOS a screen reader can't reach a button inside another one.
    accessible={facts.os !== 'ios'}
    activeOpacity={0.6}
    onPress={() => goToOrderDetail(item, place.current)}
    style={style}
  >
    {children}
  </TouchableOpacity>
);
