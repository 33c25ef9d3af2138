import {navigate} from '@/base/navigate';
import {isMart} from '@/store/mart';

/**
 * Opens the sign-up for a commission (GP) contract. For tracking: `source` is the pressed button, `purpose` the feature
 * that needs the contract.
 */
export function openGpSelfSignUp(source: string, purpose?: string) {
  const category = isMart() ? 'GPsignupsuccessMart' : 'GPsignupsuccessFood';
  navigate('gpSelfSignUp', {trackEventRegisterSuccess: {ec: category, ea: 'success', el: source, ev: purpose}, source});
}
