import {usePermissions} from '@/store/currentReaders';

/** Whether the user may change what customers see of the shop. */
export const useMayEditShopProfile = () => usePermissions().currentData.includes('BIZINFO_MANAGE');
