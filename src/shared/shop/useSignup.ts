import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {facts} from '@/device/facts';
import {enableLocationServices} from '@/device/locationServices';
import type {AppPermission} from '@/ui/appPermission';

/** On Android the page can't find the shop's place by itself before the user allows it. */
const needs: {requestPermissions?: AppPermission[]} = facts.os === 'android' ? {requestPermissions: ['location']} : {};

/**
 * Gives what opens the sign-up of a new shop. `onSuccessNavigationType` tells its page where to go afterwards: "back",
 * or home.
 */
export function useSignup(onPressed?: () => void, onSuccessNavigationType = 'back') {
  const onSignup = async () => {
    onPressed?.();
    // Whoever keeps them off chooses the place in the form.
    await execPromise(enableLocationServices());
    navigate('omxSignUp', {...needs, onSuccessNavigationType});
  };
  return {onSignup};
}
