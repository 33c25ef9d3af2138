/*
 * Content of the Kelvra tab: one photo section whose edit button starts the whole change.
 * `editKelvraPhoto` does the work and its result tells whether to report success. No grade is
 * shown on this path, in contrast to the Roamly tab.
 */
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {KelvraLogo} from '@/ui/KelvraLogo';
import {actionsToast} from '@/ui/operations/toast';
import {ScrollView} from '@/ui/ScrollView';
import {Gray} from '@/ui/tokens';

import {
  trackEditStorePhotoKelvra,
  trackEditStorePhotoKelvraSuccess,
  trackViewTipsTakingKelvraPhoto,
} from '../../photos/photoTracker';
import {editKelvraPhoto} from './editPhoto';
import {PhotoSection} from './PhotoSection';
import {StorePhotoKelvraTemplate} from './previews/StorePhotoKelvraTemplate';

/** The shop's photo on Kelvra, the restaurant guide. */
export function Kelvra() {
  const dispatch = useAppDispatch();

  // The attempt is tracked before the work starts and the success after it, so the two events can
  // differ in number.
  const edit = async () => {
    trackEditStorePhotoKelvra();
    // A falsy result ends the edit here, without a success event or a toast.
    if (!(await dispatch(editKelvraPhoto()))) return;
    trackEditStorePhotoKelvraSuccess();
    const check = <Icon name="CheckCircleOutline" color={Gray.white} />;
    dispatch(actionsToast.show(t('restaurantPhoto.changePhotoKelvraSuccess'), check));
  };

  return (
    <ScrollView>
      <PhotoSection
        logo={<KelvraLogo />}
        title={t('restaurantPhoto.storePhotoKelvraTitle')}
        description={t('restaurantPhoto.storePhotoKelvraDescription')}
        preview={<StorePhotoKelvraTemplate />}
        trackViewTips={trackViewTipsTakingKelvraPhoto}
        onEdit={() => void edit()}
        testID="restaurantPhoto_guide"
      />
    </ScrollView>
  );
}
