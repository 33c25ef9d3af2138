/*
 * Draws the header's close button and passes each press to `onPress`; it decides nothing about
 * leaving itself.
 */
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

type Props = {onPress: () => void; color?: string; testID?: string};

/**
 * The size is read once, at import, and sets both height and width.
 */
const size = facts.os === 'ios' ? 22 : 18;

export const HeaderCloseButton = ({onPress, color = Gray[700], testID}: Props) => (
  <TouchableOpacity
    accessibilityLabel={t('webview.button.close')}
    hitSlop={Space.S16}
    onPress={onPress}
    style={{marginRight: Space.S16}}
    testID={testID}
  >
    <Icon color={color} height={size} name="Close" width={size} />
  </TouchableOpacity>
);
