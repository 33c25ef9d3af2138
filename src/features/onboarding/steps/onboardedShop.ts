import {createContext, use} from 'react';

import type {Business} from '@/store/business';

/** The shop for which the onboarding was opened: its steps stay with it when another one is managed meanwhile. */
export const OnboardedShop = createContext<Business | undefined>(undefined);

export const useOnboardedShop = () => use(OnboardedShop);
