import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

export const FormPart = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({part: {gap: Space.S12}});
