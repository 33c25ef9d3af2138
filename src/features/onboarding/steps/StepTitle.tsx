import {View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

/** What a step asks for, and why. */
export const StepTitle = ({title, description}: {title: string; description: string}) => (
  <View style={{gap: Space.S4}}>
    <AppText role="heading" fontSize="S18" fontWeight="Bold">
      {title}
    </AppText>
    <AppText color={Gray[550]}>{description}</AppText>
  </View>
);
