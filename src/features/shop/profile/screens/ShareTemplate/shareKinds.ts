import {STORE_URL} from '@/base/constants/addresses';
import {execPromise} from '@/base/execPromise';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import type {SocialApp} from '@/device/sharing/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** "Other" opens the system's share sheet, and "Save" saves to the device's photos. */
export const AppShareType = {Other: 'Other', Save: 'Save'} as const;

export type ShareKind = SocialApp | (typeof AppShareType)[keyof typeof AppShareType];

type App = {
  appLink: string;
  ios: string;
  android: string;
};

const apps: Record<SocialApp, App> = {
  facebook: {appLink: 'fb://', ios: '/facebook/id284882215', android: 'com.facebook.katana'},
  instagram: {appLink: 'instagram://tag?name=dpq', ios: '/instagram/id389801252', android: 'com.instagram.android'},
  twitter: {appLink: 'twitter://timeline', ios: '/twitter/id333903271', android: 'com.twitter.android'},
};

/** Resolves with true if the device has the app. If not, also opens its page in the app store. */
export async function isInstalled(app: SocialApp): Promise<boolean> {
  const {appLink, ios, android} = apps[app];
  const [canOpen, failure] = await execPromise(links.canOpen(appLink));
  if (!canOpen && !failure) void openOutside(STORE_URL + (facts.os === 'ios' ? ios : android));
  return canOpen ?? false;
}
