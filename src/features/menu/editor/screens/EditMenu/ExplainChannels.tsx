import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {Icon} from '@/ui/Icon';
import {Orange} from '@/ui/tokens';

/** The icon that opens the explanation of the sales channels. */
export const ExplainChannels = ({onPress}: {onPress: () => void}) => (
  <AppIcon
    accessibilityLabel={t('menu.fetchoMultiChannelDescription.description')}
    icon={<Icon name="InfoCircleFilled" width={20} height={20} color={Orange[600]} />}
    onPress={onPress}
    style={{padding: 12, margin: -12}}
    testID="editMenu_explainChannels"
  />
);
