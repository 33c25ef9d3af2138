import {createContext, use} from 'react';

import type {PromotionStatus} from '@/shared/promotions/kinds';

/** The tab under which a list shows its rows. */
export const PromotionTabStatusContext = createContext<PromotionStatus>('ACTIVE');

export const usePromotionTabStatus = () => use(PromotionTabStatusContext);
