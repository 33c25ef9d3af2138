import {currentLocale} from '@/i18n/i18n';
import {Badge} from '@/ui/Badge';
import {Gray} from '@/ui/tokens';

import type {BadgeEntry} from './remoteBadge';

type Props = {
  badge: BadgeEntry;
  /** Shown if `badge` has no text. */
  text?: string;
  /** The background if `badge` has no colour. */
  color: string;
  testID?: string;
};

export const RemoteBadge = ({badge, text, color, testID}: Props) => (
  <Badge
    look="flagged"
    size="small"
    text={badge.text[currentLocale()] || text}
    textColor={badge.textColor ?? Gray.white}
    backgroundColor={badge.bgColor ?? color}
    maxFontSizeMultiplier={1.3}
    testID={testID}
  />
);
