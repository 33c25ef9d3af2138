/*
 * Fetches the combo configuration of partner brands for the current user, puts it in the store and
 * also returns it, so a caller can use the list without reading the state.
 */
import {shareRequests} from '@/base/shareRequests';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventPartnerPromotion, type PartnerComboConfig} from '../state/partnerPromotion';

/**
 * Created once for the module, so the dispatches of the thunk share one wrapped function.
 */
const loadConfig = shareRequests((userId: number) => getGraphqlSdk().getPartnerComboPromotionConfig({userId}));

export const actionsPartnerPromotion = {
  /** Loads the names and texts for combos with partner brands. */
  getPartnerPromotionConfig: (): AppThunk<Promise<PartnerComboConfig[]>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const {my} = await loadConfig(userId);
    const partners = required(my.comboPromotion);
    dispatch(eventPartnerPromotion.setPartnerPromotionConfig(partners));
    return partners;
  },
};
