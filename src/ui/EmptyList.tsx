/*
 * Centres a picture, a message and optional further content below each other, for places that have
 * nothing to list.
 */
import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {Message} from './Message';
import {NoOrder} from './pictures/NoOrder';
import {Space} from './tokens';

type Props = ComponentProps<typeof Message> & {
  /** An empty plate by default. */
  picture?: ReactNode;
  children?: ReactNode;
  testID?: string;
};

/**
 * Props not named here go on to `Message`. The default picture replaces only `undefined`, so
 * `picture={null}` draws none.
 */
export const EmptyList = ({picture = <NoOrder />, children, testID, ...message}: Props) => (
  <View style={styles.place} testID={testID}>
    {picture}
    <Message {...message} />
    {children}
  </View>
);

const styles = StyleSheet.create({place: {alignItems: 'center', gap: Space.S12, padding: Space.S24}});
