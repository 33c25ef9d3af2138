import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {Message} from './Message';
import {Gray, Space} from './tokens';

type Props = ComponentProps<typeof Message> & {
  picture?: ReactNode;
  /** Buttons, one below the other. */
  children?: ReactNode;
  testID?: string;
};

/** Replaces a page that can't be shown: says why, and offers buttons. */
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
