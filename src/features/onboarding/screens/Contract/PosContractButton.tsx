import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';

import {selectHasOrderedHardware} from './contractRows';

const {EQUIPMENT_DELIVERED, EQUIPMENT_DELIVERING, APPROVED, ACTIVE} = POS_SUBSCRIPTION_STATUS;

/** The states in which an order has a contract or details to show. */
const POS_CONTRACT: readonly string[] = [EQUIPMENT_DELIVERED, EQUIPMENT_DELIVERING, APPROVED, ACTIVE];

/** Opens the contract for ordered hardware, or the details of an order for software only. */
export function PosContractButton({state}: {state: string}) {
  const hasHardware = useAppSelector(selectHasOrderedHardware);
  const posPackage = useAppSelector(({posSubscription}) => posSubscription.registration);
  const contractUrl = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionRegistrationUrl) ?? '';
  if (!POS_CONTRACT.includes(state)) return null;
  return (
    <AppButton
      mode="flat"
      onPress={() =>
        hasHardware ? navigate('omxWebview', {url: contractUrl}) : navigate('posSubscriptionDetail', {posPackage})
      }
      size="medium"
      testID="contract_posButton"
      text={t(hasHardware ? 'posSubscription.contract' : 'posSubscription.viewDetail')}
    />
  );
}
