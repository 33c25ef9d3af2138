import {useState} from 'react';

import {type BranchChoice, defaultBranch} from '@/store/branchOfBusiness';
import {useRestaurant} from '@/store/useRestaurant';

/** Returns the branch of a report, and its setter. Begins with the shop of the page, or all branches. */
export function useReportBranch() {
  const shop = useRestaurant();
  const [chosen, setChosen] = useState<BranchChoice>();
  return [chosen ?? defaultBranch(shop), setChosen] as const;
}
