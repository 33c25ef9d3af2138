import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';

import {CollectionPicture} from '../pictures';
import {LoanAnnouncement} from './LoanAnnouncement';

/** Announces that the platform now saves a part of the shop's sales, and repays the bank with it. */
export default function LoanStartRepaymentPopup() {
  return (
    <LoanAnnouncement
      announcement={useAppSelector(({coLending}) => coLending.coLendingRepayment.popup)}
      description={t('coLending.collection.popup.description')}
      picture={<CollectionPicture height={200} width={300} />}
    />
  );
}
