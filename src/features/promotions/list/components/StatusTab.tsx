import {t} from '@/i18n/i18n';
import {PromotionStatus} from '@/shared/promotions/kinds';
import {Tabs} from '@/ui/Tabs';

type Props = {
  status: PromotionStatus;
  hasUpcoming?: boolean;
  /** Also called if the tab is already selected. */
  update: (status: PromotionStatus) => void;
};

const {Active, ComingSoon, Inactive} = PromotionStatus;

/** The tabs for active, upcoming and inactive promotions. */
export const StatusTab = ({status, hasUpcoming = true, update}: Props) => (
  <Tabs
    onSelect={update}
    selected={status}
    tabs={[
      {value: Active, text: t('promotion.active')},
      ...(hasUpcoming ? [{value: ComingSoon, text: t('promotion.comingSoon')}] : []),
      {value: Inactive, text: t('promotion.inactive')},
    ]}
    testID="promotionList"
  />
);
