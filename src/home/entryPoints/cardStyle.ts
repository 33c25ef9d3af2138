import {StyleSheet, type ViewStyle} from 'react-native';

import {Gray, Radius} from '@/ui/tokens';

/** For two cards side by side. */
export const cardStyle: ViewStyle = {
  flex: 1,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: Gray[100],
  borderRadius: Radius.R8,
  backgroundColor: Gray.white,
  boxShadow: '0 1px 4px #0000000F',
};
