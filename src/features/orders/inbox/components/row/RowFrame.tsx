import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {facts} from '@/device/facts';
import {TouchableOpacity} from '@/ui/TouchableOpacity';

import {getTableOrNumber} from './orderTexts';
import type {RowDesignProps} from './rowProps';

type Props = Pick<RowDesignProps, 'item' | 'indexRef' | 'goToOrderDetail'> & {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A row. A press opens the order, except on the ready button. */
export function RowFrame({item, indexRef, goToOrderDetail, style, children}: Props) {
  const open = () => goToOrderDetail(item, indexRef.current);
  return (
    <TouchableOpacity
      // On iOS and in browsers, screen readers can't reach a button inside another one.
      accessible={facts.os === 'android'}
      activeOpacity={0.6}
      onPress={open}
      style={style}
    >
      {/* Opens the order for keyboards and screen readers. Is behind the ready button, so that they reach both. */}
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
