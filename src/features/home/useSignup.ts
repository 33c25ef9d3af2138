import {navigate} from '@/base/navigate';

/**
 * Gives what opens the sign-up of a new shop. `onSuccessNavigationType` tells its page where to go afterwards: "back",
 * or home.
 */
export function useSignup(onPressed?: () => void, onSuccessNavigationType = 'back') {
  const onSignup = () => {
    onPressed?.();
    navigate('omxSignUp', {onSuccessNavigationType});
  };
  return {onSignup};
}
