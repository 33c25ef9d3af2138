import {usePermissions} from '@/store/currentReaders';

/** True if the user may edit the shop's profile. */
export const useMayEditShopProfile = () => usePermissions().currentData.includes('BIZINFO_MANAGE');
