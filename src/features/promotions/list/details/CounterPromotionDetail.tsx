/*
 * Reads the passed record once, keeps it in local state and renders the page from it, with `Facts`
 * filling in the part that differs between kinds. Switching and deleting both go through one busy
 * guard and act on the shop of the page. A successful switch replaces the local record, and a
 * successful deletion leaves the page.
 */
import {type ComponentType, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {tryRead} from '@/base/shape';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {promotionRecordSchema} from '@/shared/promotions/restRecords';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {isPromotionExpired} from '../period';
import {type PromotionFields, readPromotionFields} from '../records';
import {askToDeletePromotion} from './askToDeletePromotion';
import {DetailPage, Divider} from './DetailPage';
import {ensureCanSwitchPromotions} from './ensureCanSwitchPromotions';
import {SwitchWithLoading} from './SwitchWithLoading';

type Props = {
  /** The record from the list. A deep link can pass anything. */
  opened: unknown;
  Facts: ComponentType<PromotionFields>;
};

/** The detail page of a promotion at the counter (store front or reward). Staff can't edit such promotions. */
export function CounterPromotionDetail({opened, Facts}: Props) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  // `useRestaurant` keeps the shop of the page, even if staff switch shops.
  const shop = useRestaurant();
  // The initializer runs on the first render only, so a later change of `opened` has no effect.
  // From then on the state is what the page shows.
  const [promotion, setPromotion] = useState(() => tryRead(promotionRecordSchema, opened));

  // One runner serves both changes, so a deletion can't overlap with a switch. `isChanging` also
  // disables the delete button and shows the switch as loading.
  const [runUnlessBusy, isChanging] = useOneAtATime((change: () => Promise<unknown>) => change());
  // A record that can't be read leaves `promotion` empty: this hook leaves the page, and the
  // return below draws nothing meanwhile. The hook has to stay above that return.
  useLeaveUnless(Boolean(promotion));
  if (!promotion) return null;

  const fields = readPromotionFields(promotion);
  // `endDate` decides whether the switch is shown: an expired promotion has none, but it can still
  // be deleted.
  const {name, description, detail, image, discountType, color, type, active, endDate} = fields;
  const toggleActive = async () => {
    // `!active` turns an undefined `active` into true, which fits the switch, since that shows
    // anything but true as off.
    const [updated] = await execPromise(dispatch(actionsPromotion.setActivePromotion(promotion, !active, shop)));
    if (!updated) return;
    // Reloads the list so that it matches when staff go back. The result isn't checked: even if
    // the reload fails, the page shows the updated record, because the switch itself has
    // succeeded.
    await execPromise(dispatch(actionsPromotion.getPromotion()));
    setPromotion(updated);
  };
  const remove = async () => {
    const {id, promotionType} = promotion;
    const [, failure] = await execPromise(dispatch(actionsPromotion.deletePromotion(id, promotionType, shop)));
    // After a failure staff stay on the page with the record unchanged, so they can try again.
    if (!failure) leave();
  };
  return (
    <DetailPage
      cover={{url: image?.largeUrl, promotionType: promotion.promotionType, discountType, color, type}}
      title={name}
      description={description || detail}
      footer={
        <PermissionWrapper scope="PROMOTION_EDIT">
          <AppButton
            mode="flat"
            disabled={isChanging}
            onPress={() => dispatch(askToDeletePromotion(() => runUnlessBusy(remove)))}
            style={styles.button}
            text={t('promotionInfo.deletePromotion')}
            testID="promotionInfo_deletePromotion"
          />
        </PermissionWrapper>
      }
    >
      <Divider />
      {!isPromotionExpired(endDate) && (
        <>
          <SwitchWithLoading
            isActive={active === true}
            loading={isChanging}
            switchChange={() => ensureCanSwitchPromotions() && runUnlessBusy(toggleActive)}
            text={t('promotionInfo.active')}
            testID="promotionInfo_active"
          />
          <Divider />
        </>
      )}
      <Facts {...fields} />
    </DetailPage>
  );
}

const styles = StyleSheet.create({button: {flex: 1}});
