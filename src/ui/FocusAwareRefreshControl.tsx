import {useIsFocused} from '@react-navigation/native';
import type {RefreshControlProps} from 'react-native';

import {RefreshControl} from './RefreshControl';

/** Pull to refresh that turns only while its screen is in front: iOS keeps a hidden one turning for ever. */
export const FocusAwareRefreshControl = ({refreshing, ...rest}: RefreshControlProps) => {
  const isFocused = useIsFocused();
  return <RefreshControl {...rest} refreshing={isFocused && refreshing} />;
};
