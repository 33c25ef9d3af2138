import type {RootState} from '@/store/types';

type Complaints = RootState['appeals']['lists'][string]['complains'];

const noComplaints: Complaints = [];

/** Returns the loaded complaints of customers about a shop's orders. `shop`: its public id. */
export const selectComplains = ({appeals}: RootState, shop = '') => appeals.lists[shop]?.complains ?? noComplaints;

/** Whether the shop can still appeal against a complaint. */
export const isAppealable = ({appealedStatus}: Complaints[number]) => appealedStatus === 'APPEALABLE';

export const selectAppealableComplaintCount = (state: RootState, shop?: string) =>
  selectComplains(state, shop).filter(isAppealable).length;
