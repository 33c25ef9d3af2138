import {useState} from 'react';

import type {Screen} from '@/base/screen';
import {getStore} from '@/store/current';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {RewardCardLoader} from '../../components/RewardCardLoader';
import {MemberPage} from './MemberPage';
import {RegistrationPage} from './RegistrationPage';

/**
 * The phone number as typed at the counter, and whether a card was found for it. A link can make a number of digits.
 */
type Params = {code?: string | number; member?: boolean} | undefined;

/** Gives points to a member, or redeems their code. Who has no card yet can sign up here first. */
const RewardcardEarn: Screen<Params> = ({route: {params}}) => {
  const {code, member} = params ?? {};
  useLeaveUnless(Boolean(code));
  // Held: what is looked up later must not put another member in this one's place.
  const [card, setCard] = useState(() => (member ? getStore().getState().crm.value.point.member : undefined));
  if (!code) return null;
  return (
    <RewardCardLoader scope="CRM_EARN_BURN">
      {loadedCard =>
        card ? (
          <MemberPage card={card} {...loadedCard} />
        ) : (
          <RegistrationPage onFound={setCard} phoneNumber={String(code)} {...loadedCard} />
        )
      }
    </RewardCardLoader>
  );
};

export default RewardcardEarn;
