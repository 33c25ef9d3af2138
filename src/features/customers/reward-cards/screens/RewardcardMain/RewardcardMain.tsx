import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {selectUserId} from '@/store/selectUserId';
import {WaitingPage} from '@/ui/WaitingPage';

import {DisableCrm} from '../../components/DisableCrm';
import {EntryPage} from './EntryPage';
import {RewardcardSetting} from './RewardcardSetting';
import {StartPage} from './StartPage';

/** Shows the counter, or the page to set up or switch on the card. Reloads the card once. */
function Content({restaurantId}: {restaurantId?: string}) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserId);
  const setting = useAppSelector(({crm}) => crm.value.setting);
  const [result, setResult] = useState<'card' | 'no card' | 'failed'>();
  const [load, isLoading] = useOneAtATime(async () => {
    if (!userId || !restaurantId) return;
    const [found, failure] = await execPromise(dispatch(actionsCRM.getCRMSetting({userId, restaurantId})));
    if (failure) setResult('failed');
    else setResult(found ? 'card' : 'no card');
  });
  const loadOnce = useEffectEvent(() => void load());
  useEffect(() => loadOnce(), [userId]);

  if (setting) return setting.crmFeatured ? <EntryPage shopPublicId={restaurantId} /> : <DisableCrm />;
  if (result === 'no card') return <StartPage />;
  // After a failure the shop may have a card, so this doesn't offer to set one up.
  const canRetry = result !== undefined && !isLoading;
  return <WaitingPage hasFailed={canRetry} retry={load} />;
}

const headerRight = () => <RewardcardSetting />;

/** The counter page: redeems codes and finds members by phone number. Offers to set up a card if the shop has none. */
const RewardcardMain: Screen = ({navigation}) => {
  const restaurantId = useShopIfManaged()?.businessInformation.publicId;
  useLayoutEffect(() => navigation.setOptions({headerRight}), [navigation]);
  return <Content key={restaurantId} restaurantId={restaurantId} />;
};

export default RewardcardMain;
