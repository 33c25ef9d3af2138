import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';

import {StopDeductionPicture} from '../pictures';
import {LoanAnnouncement} from './LoanAnnouncement';

/** Announces that the platform no longer repays the loan: the shop has to pay the bank itself. */
export default function LoanStopDeductionPopup() {
  return (
    <LoanAnnouncement
      announcement={useAppSelector(({coLending}) => coLending.coLendingStopDeduction.value)}
      description={t('coLending.stopDeduction.popup.description')}
      picture={<StopDeductionPicture height={200} width={300} />}
    />
  );
}
