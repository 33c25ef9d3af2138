/*
 * Shows one menu discount, bundle or combo, with a switch, an edit button and a delete button. The
 * route param is checked first, then `Detail` keeps a current copy of the record and reads its
 * display fields from that copy on each render. Switching and deleting share one guard, so neither
 * can start while the other is running. Before either, or before editing, the press has to pass a
 * permission check and a check for shops with MX.
 */
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {tryRead} from '@/base/shape';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {findComboPartner} from '@/shared/promotions/combos';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {promotionRecordSchema} from '@/shared/promotions/restRecords';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {formatDay} from '../../components/DisplayTime';
import {Prices} from '../../components/Prices';
import {askToDeletePromotion} from '../../details/askToDeletePromotion';
import {DetailButtons} from '../../details/DetailButtons';
import {DetailPage, Divider} from '../../details/DetailPage';
import {getDuration, getTextDiscountType} from '../../details/facts';
import {Information} from '../../details/Information';
import {SwitchWithLoading} from '../../details/SwitchWithLoading';
import {useLatestRecord} from '../../details/useLatestRecord';
import {isPromotionExpired} from '../../period';
import {type PromotionFields, readPromotionFields} from '../../records';
import {menuDiscountPrices} from '../../rows/SMPPromotionItem';

/**
 * An unlimited promotion wins over any number in `quota`. Otherwise a quota of 50 with no `used`
 * gives "0/50", and a quota of 0 or a missing one gives no value.
 */
function getQuota({unlimitedQuota, quota, used}: PromotionFields): string | undefined {
  if (unlimitedQuota) return t('promotionInfo.unlimit');
  return Number(quota) > 0 ? `${used ?? 0}/${quota}` : undefined;
}

/**
 * With `noExpired` only the start day is shown, since the record may still carry an end date that
 * doesn't count.
 */
const getPeriod = (fields: PromotionFields) =>
  fields.noExpired ? t('promotion.noEndDateDuration', {value: formatDay(fields.startDate)}) : getDuration(fields);

/** 0 and -1 mean no limit. */
const limitText = (
  path: 'promotionInfo.itemPerOrder' | 'promotionInfo.itemPerUser',
  value: number | null | undefined,
) => (value && value > 0 ? t(path, {value}) : undefined);

/** Says that shops with MX, the platform's cash register, change promotions at the register. */
const alertPOS = () => actionsAlert.setCustomAlert(t('promotion.pos.errorTitle'), t('promotion.pos.errorSubtitle'));

function Detail({opened}: {opened: RestPromotion}) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const shop = useRestaurant();
  const {partners} = useComboPartners();
  const list = useAppSelector(state => state.promotion.selfMenuPromotions.data);
  // Both the newer records from the list and the result of the switch arrive through this state,
  // so read `promotion` below and not `opened`.
  const [promotion, setPromotion] = useLatestRecord(opened, list);
  // The guard takes the change itself as its argument. That is what lets `toggleActive` and
  // `remove` share it: with one guard each, a delete could start during a switch. `isChanging`
  // disables the buttons and shows the switch as loading.
  const [runUnlessChanging, isChanging] = useOneAtATime((change: () => Promise<unknown>) => change());
  const fields = readPromotionFields(promotion);
  const {photo, discountType, enable, limitedPerOrder, limitedPerUser} = fields;
  // A combo is recognized by its name among the partners. The page leaves out both limits for it,
  // so they can disappear once the partners have loaded.
  const isCombo = findComboPartner(fields.name, partners) !== undefined;
  // Bundles and combos without an end have an `endDate`, too, which has no effect.
  const isOver = isPromotionExpired(fields.noExpired ? undefined : fields.endDate, fields.status);

  // The new state is the opposite of `enable`, not a value from the switch. A missing `enable`
  // shows as off and is therefore switched on. The record is replaced by what the operation
  // returns, and if it throws, the old record stays.
  const toggleActive = async () => {
    setPromotion(await dispatch(actionsPromotion.switchSMPPromotion(promotion.id, !enable, shop)));
  };
  // The type goes along with the id because the delete operation takes both. The screen is left
  // only if the request succeeded.
  const remove = async () => {
    const {id, promotionType} = promotion;
    const [, failure] = await execPromise(dispatch(actionsPromotion.deletePromotion(id, promotionType, shop)));
    if (!failure) leave();
  };

  // The switch checks the permission before MX, the buttons after MX.
  const onSwitchChange = () => {
    // The order decides what staff see if both checks fail: in a shop with MX, someone without the
    // permission gets the permission screen here, but the alert about the register from the
    // buttons.
    if (!checkPermission('PROMOTION_EDIT')) navigate('noPermissionScreen');
    else if (shop?.mxEnabled) dispatch(alertPOS());
    else runUnlessChanging(toggleActive);
  };
  // Wraps an action and returns the press handler, so the checks run at each press and not while
  // rendering. For a delete they come before the question, and only its confirmation starts
  // `remove` through the guard.
  const ifAllowed = (action: () => void) => () => {
    if (shop?.mxEnabled) dispatch(alertPOS());
    else if (checkPermission('PROMOTION_EDIT')) action();
    else navigate('noPermissionScreen');
  };
  return (
    <DetailPage
      cover={{url: photo?.largeUrl, promotionType: promotion.promotionType, discountType}}
      title={fields.name}
      description={fields.description}
      footer={
        <DetailButtons
          disabled={isChanging}
          onDelete={ifAllowed(() => dispatch(askToDeletePromotion(() => runUnlessChanging(remove))))}
          onEdit={ifAllowed(() => navigate('editDiscountMenu', {promotion}))}
        />
      }
    >
      <Prices {...menuDiscountPrices(fields)} pageName="detail" />
      <Divider />
      {!isOver && (
        <>
          <SwitchWithLoading
            isActive={enable === true}
            loading={isChanging}
            switchChange={onSwitchChange}
            text={t('promotionInfo.active')}
            testID="promotion_isActiveSwitch"
          />
          <Divider />
        </>
      )}
      <Information
        icon="Coupon"
        name={t('promotionInfo.discountRule')}
        value={getTextDiscountType(fields)}
        testId="promotionInfo_discountRule"
      />
      <Information icon="DiscountTag" name={t('promotionInfo.discountType')} value={t('promotionInfo.smp')} />
      <Information
        icon="Clock"
        name={t('promotionInfo.dateRange')}
        value={getPeriod(fields)}
        testId="promotionInfo_startDate"
      />
      <Information name={t('promotionInfo.quota')} value={getQuota(fields)} />
      {!isCombo && (
        <>
          <Information
            name={t('promotionInfo.limitPerOrder')}
            value={limitText('promotionInfo.itemPerOrder', limitedPerOrder)}
          />
          <Information
            name={t('promotionInfo.limitPerPersion')}
            value={limitText('promotionInfo.itemPerUser', limitedPerUser)}
          />
        </>
      )}
    </DetailPage>
  );
}

/**
 * The detail page of a discount on a menu item or a bundle. After a save, the editor returns here with the new record.
 */
const SmpPromotionDetail: Screen<{promotionDetail?: RestPromotion}> = ({route: {params}}) => {
  const opened = params.promotionDetail;
  // A deep link can pass anything.
  const isPromotion = tryRead(promotionRecordSchema, opened) !== undefined;
  // Has to be called on each render, before the choice below, as hooks can't be conditional. The
  // schema only decides whether the record is usable: `Detail` gets the original object, not the
  // result of the reading.
  useLeaveUnless(isPromotion);
  return opened && isPromotion ? <Detail opened={opened} /> : null;
};

export default SmpPromotionDetail;
