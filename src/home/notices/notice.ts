import type {NoticeKey, NoticeStatus} from '@/config/homeItems';

/** What the home has to tell about the shop, as a card. */
export type Notice = {
  key: string;
  title: string;
  description?: string;
  icon: string;
  bgColor: string;
  onPress: () => void;
  status?: NoticeStatus;
};

/** The checklist has a banner of its own. */
export type ChecklistNotice = {key: typeof NoticeKey.Checklist; title?: undefined};
