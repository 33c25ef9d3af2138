import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';

import {selectHasOrderedHardware} from './contractRows';

const {EQUIPMENT_DELIVERED, EQUIPMENT_DELIVERING, APPROVED, ACTIVE} = POS_SUBSCRIPTION_STATUS;

/** From here on there is something to look at. */
const POS_CONTRACT: readonly string[] = [EQUIPMENT_DELIVERED, EQUIPMENT_DELIVERING, APPROVED, ACTIVE];

/** Leads to the contract on a machine, or to the program that was ordered alone. */
export function PosContractButton({state}: {state: string}) {
  const hasHardware = useAppSelector(selectHasOrderedHardware);
  const posPackage = useAppSelector(({posSubscription}) => posSubscription.registration);
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionRegistrationUrl) ?? '';
  if (!POS_CONTRACT.includes(state)) return null;
  return (
    <AppButton
      mode="flat"
      onPress={() => (hasHardware ? navigate('omxWebview', {url}) : navigate('posSubscriptionDetail', {posPackage}))}
      size="medium"
      testID="contract_posButton"
      text={t(hasHardware ? 'posSubscription.contract' : 'posSubscription.viewDetail')}
    />
  );
}
