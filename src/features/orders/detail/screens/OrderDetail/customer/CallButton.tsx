/*
 * Draws the round call button and leaves the call itself to `onPress`. Without a name, the
 * accessibility label holds only the translated text.
 */
import {t} from '@/i18n/i18n';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Green} from '@/ui/tokens';

type Props = {onPress: () => void; name?: string | null; testID: string};

export const CallButton = ({onPress, name, testID}: Props) => (
  <TouchableOpacity
    accessibilityLabel={`${t('call_confirm.ok')} ${name ?? ''}`}
    hitSlop={4}
    onPress={onPress}
    testID={testID}
  >
    <Icon name="CallCircle" width={40} height={40} color={Green[600]} />
  </TouchableOpacity>
);
