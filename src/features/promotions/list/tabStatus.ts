import {createContext, use} from 'react';

import type {PromotionStatus} from '@/shared/promotions/kinds';

/** The selected tab of the list around a row. */
export const PromotionTabStatusContext = createContext<PromotionStatus>('ACTIVE');

export const usePromotionTabStatus = () => use(PromotionTabStatusContext);
