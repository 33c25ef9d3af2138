import {useState} from 'react';

import {type BranchChoice, defaultBranch} from '@/store/branchOfBusiness';
import {useRestaurant} from '@/store/useRestaurant';

/** What a report is about: the shop of its screen, or all, until staff choose there. No other page learns of that. */
export function useReportBranch() {
  const shop = useRestaurant();
  const [chosen, choose] = useState<BranchChoice>();
  return [chosen ?? defaultBranch(shop), choose] as const;
}
