import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Icon} from '@/ui/Icon';
import {Frame, Gray, Green, Space} from '@/ui/tokens';

type Props = {
  serviceType: 'delivery' | 'pickup' | 'governmentCampaign';
  serviceName: string;
  status: string;
  /** Absent until the services are loaded. The box is hidden then. */
  enable?: boolean | null;
  /** Without it, the box shows a check mark instead of a switch. */
  onSwitch?: () => void;
};

/** A service with its switch, which only moves after the server has saved the change. */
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
