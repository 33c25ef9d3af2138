import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from './AppText';
import {Gray, Space} from './tokens';

type Props = {title?: ReactNode; text?: ReactNode};

/** What a dialog says, or a page that has little else to show: what it is about, and a sentence or two. */
export const Message = ({title, text}: Props) => (
  <View style={styles.message}>
    {Boolean(title) && (
      <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
        {title}
      </AppText>
    )}
    {Boolean(text) && (
      <AppText color={Gray[550]} fontSize={title ? 'S14' : 'S16'} textAlign="center">
        {text}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({message: {gap: Space.S8}});
