/*
 * Shows one delivery promotion and lets staff switch it on or off, edit it, delete it or open its
 * options. The record comes in as a route param, and `Detail` keeps its own current copy, which a
 * successful switch replaces. Options are loaded separately into the store, where `isFetching`
 * also locks the buttons and the switch during requests. Who made the promotion decides which
 * controls appear, and a successful delete leaves the screen.
 */
import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import {mapCreateUpdateStatusqxPromotionToNPS} from '@/shared/promotions/deliveryPromotionForm';
import {DiscountType, SelfPromotionCreator} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {eventPromotion, type RoamlyPromotion} from '@/shared/promotions/state/promotion';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {Prices} from '../../components/Prices';
import {deliveryPromotionPeriod, deliveryPromotionPrices} from '../../deliveryPromotion';
import {askToDeletePromotion} from '../../details/askToDeletePromotion';
import {DetailButtons} from '../../details/DetailButtons';
import {DetailPage, Divider} from '../../details/DetailPage';
import {ensureCanSwitchPromotions} from '../../details/ensureCanSwitchPromotions';
import {getDuration, getQuota} from '../../details/facts';
import {Information} from '../../details/Information';
import {SwitchWithLoading} from '../../details/SwitchWithLoading';
import {useLatestRecord} from '../../details/useLatestRecord';
import {isPromotionExpired} from '../../period';

/**
 * The maker in `createdBy` decides two things separately: OMX and KELVRA promotions can have the
 * switch, and ROAMLY ones lose the edit and delete buttons. A promotion with any other maker has
 * the buttons but no switch.
 */
const {OMX, KELVRA, ROAMLY} = SelfPromotionCreator;

/**
 * A missing price counts as 0. With a full price of 100 and a unit price of 80 the difference is
 * 20, and if it is formatted as "20.00", the text becomes "20". An amount such as "20.50" keeps
 * its decimals.
 */
const discountOf = ({fullPrice, unitPrice}: RoamlyPromotion) =>
  formatAmount((fullPrice ?? 0) - (unitPrice ?? 0)).replace('.00', '');

/**
 * Without a limit in the record there is no value to show, which differs from a limit of 0, shown
 * as unlimited.
 */
function getLimitedPerPerson({limitPerUser}: RoamlyPromotion): string | undefined {
  if (limitPerUser === undefined) return undefined;
  // The limit is converted before the comparison, so text works like a number: "0" gives the
  // unlimited text and "3" gives the text with 3.
  const limit = Number(limitPerUser);
  return limit < 1 ? t('promotionInfo.unlimit') : t('promotionInfo.itemPerUser', {value: limit});
}

/**
 * The permission is checked at the press, so the button stays visible to staff without it and
 * leads them to the screen that explains this.
 */
function openOptions(promotionId: string) {
  if (checkPermission('PROMOTION_UPDATE_STATUS')) navigate('roamlyPromotionOption', {promotionId});
  else navigate('noPermissionScreen');
}

/**
 * Takes over all props of `DetailButtons`, so that the footer can pass them on unchanged after it
 * has taken out `isByPlatform`.
 */
type FooterProps = ComponentProps<typeof DetailButtons> & {isByPlatform: boolean};

/** The buttons to edit and to delete. Shops can't change the platform's promotions. */
const Footer = ({isByPlatform, ...buttons}: FooterProps) =>
  isByPlatform ? (
    <AppText fontSize="S16" color={Gray[500]} textAlign="center" style={styles.notice}>
      {t('promotion.promo_roamly')}
    </AppText>
  ) : (
    <PermissionWrapper scope="PROMOTION_EDIT">
      <DetailButtons {...buttons} />
    </PermissionWrapper>
  );

function Detail({opened}: {opened: RoamlyPromotion}) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const shop = useRestaurant();
  const isFetching = useAppSelector(({promotion}) => promotion.isFetching);
  // The store holds the options of one promotion at a time, without its id here, so this is only
  // right because the load below empties them first.
  const hasOptions = useAppSelector(({promotion}) => promotion.roamlyPromotionOptions.length > 0);
  const list = useAppSelector(state => state.promotion.roamlyPromotions.items);
  // From here on use `promotion`, not `opened`: after a switch or a newer record, `opened` can be
  // out of date.
  const [promotion, setPromotion] = useLatestRecord(opened, list);
  const {id, status, createdBy} = promotion;
  const publicId = shop?.businessInformation.publicId;

  // Runs again when the promotion or the shop's `publicId` changes. `hasFailed` brings up a line
  // to try again, which calls the same function, so a retry also starts by emptying the options.
  const [loadOptions, hasFailed] = useLoad(() => {
    // The store may still have the options of another promotion.
    dispatch(eventPromotion.setRoamlyPromotionItemsOptions([]));
    // The promise is returned so that `useLoad` can follow the request and report its failure.
    return dispatch(actionsPromotion.getRoamlyPromotionOptions(id, publicId));
  }, [id, publicId]);

  // `execPromise` hands back a failure as the second element instead of throwing. The record
  // changes only after the server has accepted the new status, so after a failure the switch still
  // shows the old one.
  const [switchTo] = useOneAtATime(async (isOn: boolean) => {
    const newStatus = mapCreateUpdateStatusqxPromotionToNPS(isOn);
    const [, failure] = await execPromise(dispatch(actionsPromotion.updateSelfPromotionStatus(id, newStatus, shop)));
    if (!failure) setPromotion({...promotion, status: newStatus});
  });
  // Runs only after staff have confirmed in the dialog of `askToDeletePromotion`. The screen stays
  // open if the request fails, so that staff can try again.
  const [remove] = useOneAtATime(async () => {
    const [, failure] = await execPromise(dispatch(actionsPromotion.deleteRoamlyPromotion(id, shop)));
    if (!failure) leave();
  });

  const period = deliveryPromotionPeriod(promotion);
  // An expired promotion has no switch, whoever made it. Where the switch is shown, each status
  // except `Unavailable` counts as on, so a promotion that is not yet running also appears
  // switched on.
  const canSwitch = (createdBy === OMX || createdBy === KELVRA) && !isPromotionExpired(period.endDate, status);
  return (
    <DetailPage
      cover={{
        url: promotion.photo?.smallUrl,
        promotionType: promotion.promotionType,
        discountType: DiscountType.Amount,
      }}
      title={promotion.title}
      description={promotion.detail}
      footer={
        <Footer
          disabled={isFetching}
          isByPlatform={createdBy === ROAMLY}
          onDelete={() => dispatch(askToDeletePromotion(remove))}
          onEdit={() => navigate('editPromotion', {edit: true, editData: promotion})}
        />
      }
    >
      <Prices {...deliveryPromotionPrices(promotion)} pageName="detail" />
      {canSwitch && (
        <>
          <Divider />
          <SwitchWithLoading
            isActive={status !== TGenRoamlyPromotionStatus.Unavailable}
            loading={isFetching}
            switchChange={isOn => ensureCanSwitchPromotions() && switchTo(isOn)}
            text={t('promotionInfo.active')}
            testID="promotionInfo_active"
          />
        </>
      )}
      <Divider />
      <Information
        icon="Coupon"
        name={t('promotionInfo.discountRule')}
        value={t('promotionInfo.discountAmount', {value: discountOf(promotion)})}
        testId="promotionInfo_discountRule"
      />
      <Information
        icon="DiscountTag"
        name={t('promotionInfo.discountType')}
        value={t('promotionInfo.roamlyDelivery')}
      />
      <Information icon="Clock" name={t('promotionInfo.dateRange')} value={getDuration(period)} />
      <Information name={t('promotionInfo.quota')} value={getQuota(promotion.quota, promotion.claim)} />
      <Information name={t('promotionInfo.limitPerPersion')} value={getLimitedPerPerson(promotion)} />
      {hasFailed && <TryAgainLine onPress={loadOptions} />}
      {!isFetching && hasOptions && (
        <AppButton
          mode="flat"
          size="medium"
          onPress={() => openOptions(id)}
          startIcon={<Icon name="Pencil" width={16} height={16} color={Gray[700]} />}
          text={t('promotion.option.title')}
          testID="QXPromotion_editOption"
        />
      )}
    </DetailPage>
  );
}

/**
 * The detail page of a promotion on the delivery service. After a save, the editor returns here with the new record.
 */
const RoamlyPromotionDetail: Screen<{promotionDetail?: RoamlyPromotion}> = ({route: {params}}) => {
  // The check is split from `Detail` because hooks can't follow an early return: `Detail` mounts
  // only with a record that has an id, and its hooks can rely on it. Without one the screen
  // renders nothing while `useLeaveUnless` leaves it.
  const opened = params.promotionDetail;
  useLeaveUnless(Boolean(opened?.id));
  return opened?.id ? <Detail opened={opened} /> : null;
};

const styles = StyleSheet.create({notice: {flex: 1}});

export default RoamlyPromotionDetail;
