import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {facts} from '@/device/facts';
import {enableLocationServices} from '@/device/locationServices';
import type {AppPermission} from '@/ui/appPermission';

/** On Android, the app must request the permission, or the page can't read the device's position. */
const permissionParams: {requestPermissions?: AppPermission[]} =
  facts.os === 'android' ? {requestPermissions: ['location']} : {};

/**
 * Returns `onSignup`, which opens the page for signing up a new shop.
 * - `onPressed`: called first
 * - `onSuccessNavigationType`: what opens after the sign-up, "back" or "home"
 */
export function useSignup(onPressed?: () => void, onSuccessNavigationType = 'back') {
  const onSignup = async () => {
    onPressed?.();
    // If the location services stay off, the user enters the address.
    await execPromise(enableLocationServices());
    navigate('omxSignUp', {...permissionParams, onSuccessNavigationType});
  };
  return {onSignup};
}
