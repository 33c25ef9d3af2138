import {useState} from 'react';

import type {Screen} from '@/base/screen';
import {getStore} from '@/store/current';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {RewardCardLoader} from '../../components/RewardCardLoader';
import {MemberPage} from './MemberPage';
import {RegistrationPage} from './RegistrationPage';

/**
 * - `code`: the phone number as typed at the counter. If a deep link opens the page, this may be a number.
 * - `member`: true if the store has the card of this phone number.
 */
type Params = {code?: string | number; member?: boolean} | undefined;

/** Gives points to a member, or redeems a code. Customers without a card can sign up first. */
const RewardcardEarn: Screen<Params> = ({route: {params}}) => {
  const {code: phoneNumber, member: isMember} = params ?? {};
  useLeaveUnless(Boolean(phoneNumber));
  // Keeps the member for which the page was opened. A later search replaces the member in the store.
  const [memberCard, setMemberCard] = useState(() =>
    isMember ? getStore().getState().crm.value.point.member : undefined,
  );
  if (!phoneNumber) return null;
  return (
    <RewardCardLoader scope="CRM_EARN_BURN">
      {shopCard =>
        memberCard ? (
          <MemberPage card={memberCard} {...shopCard} />
        ) : (
          <RegistrationPage onFound={setMemberCard} phoneNumber={String(phoneNumber)} {...shopCard} />
        )
      }
    </RewardCardLoader>
  );
};

export default RewardcardEarn;
