import {useLineBack} from '@/base/useLineBack';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

/** Stands in the place of figures that could not be loaded, until the line is back. */
export function ErrorState({retry}: {retry: () => unknown}) {
  useLineBack(retry);
  return (
    <Box direction="row" align="center" gap="S4">
      <Icon name="WarningCircleFilled" width={14} height={14} color={Gray[300]} />
      <AppText color={Gray[300]} style={{flexShrink: 1}}>
        {t('manageBranch.errorState.cannotGetData')}
      </AppText>
    </Box>
  );
}
