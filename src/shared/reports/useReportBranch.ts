import {useState} from 'react';

import {type BranchChoice, ownBranch} from '@/store/branchOfBusiness';
import {useRestaurant} from '@/store/useRestaurant';

/** What a report is about: the shop of its screen, or all, until staff choose there. No other page learns of that. */
export function useReportBranch() {
  const shop = useRestaurant();
  const [chosen, choose] = useState<BranchChoice>();
  return [chosen ?? ownBranch(shop), choose] as const;
}
