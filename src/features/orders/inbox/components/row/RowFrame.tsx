import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {facts} from '@/device/facts';
import {TouchableOpacity} from '@/ui/TouchableOpacity';

import {getTableOrNumber} from './orderTexts';
import type {RowDesignProps} from './rowProps';

type Props = Pick<RowDesignProps, 'item' | 'place' | 'goToOrderDetail'> & {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A row that opens its order wherever it is pressed, except on its ready button. */
export function RowFrame({item, place, goToOrderDetail, style, children}: Props) {
  const open = () => goToOrderDetail(item, place.current);
  return (
    <TouchableOpacity
      // On iOS and in browsers a screen reader can't reach a button inside another one.
      accessible={facts.os === 'android'}
      activeOpacity={0.6}
      onPress={open}
      style={style}
    >
      {/* Keys and screen readers of browsers open the order here. It lies behind the ready button, not around it. */}
      {facts.os === 'web' && (
        <TouchableOpacity
          accessibilityLabel={getTableOrNumber(item, 'ID')}
          onPress={open}
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </TouchableOpacity>
  );
}
