/*
 * Checks the user's current permissions for `BIZINFO_MANAGE`.
 */
import {usePermissions} from '@/store/currentReaders';

export const useMayEditShopProfile = () => usePermissions().currentData.includes('BIZINFO_MANAGE');
