import {navigate} from '@/base/navigate';
import {isMart} from '@/store/mart';

/** Opens the sign-up for the commission programme. `source`: where the user pressed, for the event of its success. */
export function openGpSelfSignUp(source: string) {
  const ec = isMart() ? 'GPsignupsuccessMart' : 'GPsignupsuccessFood';
  navigate('gpSelfSignUp', {trackEventRegisterSuccess: {ec, ea: 'success', el: source}, source});
}
