import {navigate} from '@/base/navigate';
import {isMart} from '@/store/mart';

/**
 * Opens the sign-up for the commission programme. For the event of its success: where the user pressed, and what the
 * programme is wanted for.
 */
export function openGpSelfSignUp(source: string, purpose?: string) {
  const ec = isMart() ? 'GPsignupsuccessMart' : 'GPsignupsuccessFood';
  navigate('gpSelfSignUp', {trackEventRegisterSuccess: {ec, ea: 'success', el: source, ev: purpose}, source});
}
