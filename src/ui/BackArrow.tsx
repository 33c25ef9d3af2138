import {HeaderBackButton} from '@react-navigation/elements';

import {t} from '@/i18n/i18n';

import {Gray} from './tokens';

type Props = {onPress: () => void; tintColor?: string; accessibilityLabel?: string; testID?: string};

/** The way back, at the left end of a header. */
export const BackArrow = ({
  onPress,
  tintColor = Gray[700],
  accessibilityLabel = t('common.back'),
  testID = 'header-back',
}: Props) => (
  <HeaderBackButton
    displayMode="minimal"
    accessibilityLabel={accessibilityLabel}
    tintColor={tintColor}
    onPress={onPress}
    testID={testID}
  />
);
