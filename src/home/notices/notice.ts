import type {NoticeKey, NoticeStatus} from '@/config/homeItems';

/** A card on the home that tells staff something about their shop. */
export type Notice = {
  key: string;
  title: string;
  description?: string;
  icon: string;
  bgColor: string;
  onPress: () => void;
  status?: NoticeStatus;
};

/** The notice about the onboarding checklist. Unlike the other notices, it has no title here. */
export type ChecklistNotice = {key: typeof NoticeKey.Checklist; title?: undefined};
