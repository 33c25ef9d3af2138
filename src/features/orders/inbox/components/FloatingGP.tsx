/*
 * Shows a draggable bubble that leads to the sign-up for a GP contract, with a button that closes
 * it for the day. FloatingGP decides whether the bubble appears, and GP draws and tracks it.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {colors} from '@/base/constants/styles';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {isVisibleGpContract} from '@/shared/shop/isVisibleGpContract';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';

import {GpPicture} from './bubblePictures';
import {FloatingView, useBubbleClosedToday} from './FloatingView';

/**
 * Names the click event, and also tells both the tracking data and the sign-up where the user came
 * from.
 */
const SOURCE = 'floatingGpButton';

/**
 * Reads the store at the moment of the event rather than through a hook, so the effect and the
 * press can both call it. Without a managed shop, the domain is undefined.
 */
function track(ec: string, ea: string) {
  const domain = getStore().getState().restaurant.value?.businessInformation?.uiMode;
  const data = {source: SOURCE, domain};
  customTrackEvent({ec, ea, c: data}, data);
}

/**
 * A component of its own, so that its effect runs only once the bubble is really shown. In
 * FloatingGP, the effect would have to stand above the early return and would also count hidden
 * bubbles.
 */
function GP({onClose}: {onClose: () => void}) {
  useEffect(() => track('floatingGpButtonImp', EVENT_ACTION.impress), []);

  const signUp = () => {
    track(SOURCE, EVENT_ACTION.click);
    openGpSelfSignUp(SOURCE);
  };
  return (
    <>
      <TouchableOpacity accessibilityLabel="GP" onPress={signUp} testID="orderList_gpSignUp">
        <GpPicture />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityLabel={t('common.close')}
        hitSlop={10}
        onPress={onClose}
        style={styles.close}
        testID="orderList_gpClose"
      >
        <Icon name="CloseCircle" width={24} height={24} color={colors.accent3} />
      </TouchableOpacity>
    </>
  );
}

/**
 * Offers a commission (GP) contract to a shop without one. Only for the managed shop, since the store has no other
 * shop's contract.
 */
export function FloatingGP() {
  const [isClosed, close] = useBubbleClosedToday('gp');
  const business = useShopIfManaged();
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const contract = useAppSelector(state => state.ePayment.value.gpContract);
  // Stands below the hooks, which must run in every render. One failing condition is enough to
  // hide the bubble.
  if (isClosed || !business || isCloudKitchen || !isVisibleGpContract(business, contract)) return null;
  return (
    <FloatingView testID="orderList_floatingGp">
      <GP onClose={close} />
    </FloatingView>
  );
}

const styles = StyleSheet.create({close: {position: 'absolute', top: -8, right: -8}});
