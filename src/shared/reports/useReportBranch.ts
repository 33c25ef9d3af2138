import {useState} from 'react';

import {type BranchChoice, defaultBranch} from '@/store/branchOfBusiness';
import {useRestaurant} from '@/store/useRestaurant';

/** Returns the branch of a report, and its setter. At first, this is the page's shop or, without one, all branches. */
export function useReportBranch() {
  const shop = useRestaurant();
  const [chosen, setChosen] = useState<BranchChoice>();
  return [chosen ?? defaultBranch(shop), setChosen] as const;
}
