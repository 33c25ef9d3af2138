import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppSelector} from '@/store/hooks';

/** The partner's form for the shop's buy-now-pay-later offer. */
const BnplFormOffer: Screen = () => (
  <OMXWebview testID="BNPLFormWebview" url={useFirstUrl(useAppSelector(({bnpl}) => bnpl.value?.formUrl))} />
);

export default BnplFormOffer;
