import {t} from '@/i18n/i18n';
import {PromotionStatus} from '@/shared/promotions/kinds';
import {Tabs} from '@/ui/Tabs';

type Props = {
  status: PromotionStatus;
  hasUpcoming?: boolean;
  /** Also called for the tab that is selected already. */
  update: (status: PromotionStatus) => void;
};

const {Active, ComingSoon, Inactive} = PromotionStatus;

/** Chooses between promotions that run, that are to come and that are off. */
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
