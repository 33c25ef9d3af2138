/*
 * Shows a small translated badge in one of two colour pairs, grey by default.
 */
import {t} from '@/i18n/i18n';
import {Badge} from '@/ui/Badge';
import {Blue, Gray} from '@/ui/tokens';

export const BADGE_VARIANT = {BLUE: 'BLUE', GRAY: 'GRAY'} as const;

/**
 * The badge looks up its colours here by variant name.
 */
const colors = {
  BLUE: {textColor: Gray.white, backgroundColor: Blue[600]},
  GRAY: {textColor: Gray[550], backgroundColor: Gray[50]},
};

export const NewCustomerBadge = ({badgeVariant = BADGE_VARIANT.GRAY}: {badgeVariant?: keyof typeof BADGE_VARIANT}) => (
  <Badge size="small" text={t('order.newCustomer')} {...colors[badgeVariant]} />
);
