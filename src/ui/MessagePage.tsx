import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {Message} from './Message';
import {Gray, Space} from './tokens';

type Props = ComponentProps<typeof Message> & {
  picture?: ReactNode;
  /** The ways on, one below the other. */
  children?: ReactNode;
  testID?: string;
};

/** Stands in for a page that can't be shown: why, and what to do. */
export const MessagePage = ({picture, children, testID, ...message}: Props) => (
  <View style={styles.page} testID={testID}>
    {picture}
    <Message {...message} />
    {children && <View style={styles.buttons}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S24,
    backgroundColor: Gray.white,
  },
  buttons: {gap: Space.S12, width: '100%', maxWidth: 400, marginTop: Space.S16},
});
