import type {OpenInbox} from './types';

export const inbox = {opened: 0};

export const openInbox: OpenInbox = async () => void inbox.opened++;
