/*
 * Turns the summary of the ads into one small badge, whose text and colours follow the same
 * choice: credit first, then status.
 */
import {t} from '@/i18n/i18n';
import {appendBaht} from '@/i18n/numbers';
import {Badge} from '@/ui/Badge';
import {Gray, Green, Red} from '@/ui/tokens';

import {useAdsSummary} from './useAdsSummary';

type Colors = {textColor: string; backgroundColor: string};

const green: Colors = {textColor: Gray.white, backgroundColor: Green[600]};
const gray: Colors = {textColor: Gray[550], backgroundColor: Gray[75]};

/**
 * A status without an entry here falls back to green.
 */
const colorsByStatus: Record<string, Colors | undefined> = {
  ACTIVE: {textColor: Green[600], backgroundColor: Green[100]},
  DEACTIVATED: gray,
  TEMPORARILY_DISABLED: gray,
  BUDGET_USED_UP: {textColor: Red[600], backgroundColor: Red[100]},
};

/** Shows the remaining advertising credit, or else the state of the shop's ads. Hidden if there is neither. */
export function AdsStatusBadge() {
  const {credit, showsCredit, status} = useAdsSummary();
  const statusText = status ? t(`adManager.adsStatus.${status}`) : '';
  // The credit wins if both are known. An empty status text stays empty instead of becoming a lone
  // bullet, so that the next check can hide the badge.
  const text = showsCredit
    ? t('adManager.adsCredit', {value: appendBaht(credit, {fraction: 2, hideAllZeroDecimal: true})})
    : statusText && `• ${statusText}`;
  if (!text) return null;
  // Has no effect while the credit shows, as that is green whatever the status.
  const statusColors = (status && colorsByStatus[status]) || green;
  return (
    <Badge
      look="flagged"
      size="small"
      text={text}
      maxFontSizeMultiplier={1.3}
      testID="adsCreditBadge"
      {...(showsCredit ? green : statusColors)}
    />
  );
}
