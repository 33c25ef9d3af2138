/*
 * Draws the top row shared by the log screens: a back button on the left, and whatever the screen
 * passes as children beside it.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

/** A back arrow, and the log's tabs or search field. */
export const LogHeader = ({children}: {children: ReactNode}) => (
  <View style={styles.header}>
    <AppIcon
      accessibilityLabel={t('common.back')}
      icon={<Icon name="LeftArrow" width={30} height={30} color={Gray[500]} />}
      onPress={goBack}
      style={styles.back}
    />
    {children}
  </View>
);

/**
 * The arrow is 30 wide in a button of 44 by 44, which leaves 7 on each side as extra touch area.
 */
const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', paddingRight: Space.S8},
  back: {alignItems: 'center', justifyContent: 'center', width: 44, height: 44},
});
