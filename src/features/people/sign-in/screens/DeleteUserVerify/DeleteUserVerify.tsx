import type {Screen} from '@/base/screen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {FormPage} from '../../components/FormPage';
import type {DeletionParams} from '../../deletion';
import {VerifyOTP} from './VerifyOTP';
import {VerifyPassword} from './VerifyPassword';

/** The last step of an account deletion: verifies the user by a one-time code or the password. */
const VerifyDeleteUser: Screen<DeletionParams | undefined> = ({route: {params}}) => {
  useLeaveUnless(params?.verifyType !== undefined);
  return (
    <FormPage width={400}>
      {params?.verifyType === 'OTP' && <VerifyOTP {...params} />}
      {params?.verifyType === 'PASSWORD' && <VerifyPassword {...params} />}
    </FormPage>
  );
};

export default VerifyDeleteUser;
