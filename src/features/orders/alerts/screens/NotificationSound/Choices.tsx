import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Radio} from '@/ui/Radio';
import {FontSize, Gray, Space} from '@/ui/tokens';

/** A group of radio buttons with a title. `scope`: to which devices the setting applies, if not to this one alone. */
export const Choices = ({title, scope, children}: {title: string; scope?: string; children: ReactNode}) => (
  <View accessibilityLabel={title} role="radiogroup">
    <AppText fontSize="S16" fontWeight="Medium" role="heading">
      {title}
    </AppText>
    {scope && <AppText color={Gray[550]}>{scope}</AppText>}
    {children}
  </View>
);

type Props = {text: string; active: boolean; onActive: () => void; testID?: string};

export const Choice = (props: Props) => <Radio {...props} style={styles.choice} textStyle={FontSize.S16} />;

const styles = StyleSheet.create({choice: {minHeight: 44, paddingVertical: Space.S8}});
