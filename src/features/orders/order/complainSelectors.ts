import type {RootState} from '@/store/types';

const none: RootState['appeals']['lists'][string]['complains'] = [];

/** Returns the loaded complaints of customers about a shop's orders. `shop`: its public id. */
export const selectComplains = ({appeals}: RootState, shop = '') => appeals.lists[shop]?.complains ?? none;

/** Whether the shop can still appeal against a complaint. */
export const isAppealable = ({appealedStatus}: (typeof none)[number]) => appealedStatus === 'APPEALABLE';

export const selectAppealableComplaintCount = (state: RootState, shop?: string) =>
  selectComplains(state, shop).filter(isAppealable).length;
