import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Icon} from '@/ui/Icon';
import {Frame, Gray, Green, Space} from '@/ui/tokens';

type Props = {
  serviceType: 'delivery' | 'pickup' | 'governmentCampaign';
  serviceName: string;
  status: string;
  /** Nothing for a service that isn't known yet. */
  enable?: boolean | null;
  /** Left out where nothing can be switched. */
  onSwitch?: () => void;
};

/** A service of the platform and whether the shop takes part in it. The switch moves once the server has taken it. */
export function ServiceBox({serviceType, serviceName, status, enable, onSwitch}: Props) {
  if (enable == null) return null;
  return (
    <View style={styles.box}>
      <View style={styles.texts}>
        <AppText fontSize="S16">{serviceName}</AppText>
        <AppText color={Gray[550]}>{status}</AppText>
      </View>
      {onSwitch ? (
        <CustomSwitch
          accessibilityLabel={serviceName}
          onValueChange={onSwitch}
          testID={`service_switch_${serviceType}`}
          value={enable}
        />
      ) : (
        <Icon name="CheckCircle" width={24} height={24} color={Green[600]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S16, padding: Space.S16},
  texts: {flex: 1},
});
