/*
 * Chooses between the sharing page and a notice that sharing isn't possible, and reports once
 * which of them was shown. The shop's data comes from `useSharing`, the templates straight from
 * the store.
 */
import {useEffect, useEffectEvent} from 'react';

import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {TryAgain} from '@/ui/TryAgain';
import {Column, Gray, Space} from '@/ui/tokens';

import {trackShareShown} from '../../share/shareTracker';
import {useSharing} from '../../share/useSharing';
import {CannotShare} from './CannotShare';
import {ShareLink} from './ShareLink';
import {ShareTemplateList} from './ShareTemplateList';

/** The shop's links to share, and frames for pictures in its posts. */
export default function Share() {
  const {restaurant, name, photo, hasFailed, reload} = useSharing();
  const templates = useAppSelector(({share}) => share.value.shareTemplate);
  // Until the shop is known, it counts as approved, so the notice doesn't flash up during loading.
  const isAllowed = restaurant?.menuApproved ?? true;

  // An effect event sees the current values without being a dependency, so the effect below runs
  // on mount only.
  const onShown = useEffectEvent(() => {
    if (restaurant?.id) trackShareShown(isAllowed);
  });
  useEffect(() => onShown(), []);

  // Has to stay below the hooks, which must run in each render.
  if (!isAllowed) return <CannotShare />;
  return (
    <CustomSafeAreaView style={{backgroundColor: Gray.white}}>
      <ScrollView contentContainerStyle={{...Column.List, gap: Space.S32, padding: Space.S16}}>
        {hasFailed ? (
          <TryAgain onPress={reload} />
        ) : (
          <ShareTemplateList templates={templates} defaultPhotoUrl={photo} name={name} />
        )}
        <ShareLink />
      </ScrollView>
    </CustomSafeAreaView>
  );
}
