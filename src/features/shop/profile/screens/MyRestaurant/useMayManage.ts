import {usePermissions} from '@/store/currentReaders';

/** Whether the user may change what customers see of the shop. */
export const useMayManage = () => usePermissions().currentData.includes('BIZINFO_MANAGE');
