/*
 * Picks at most one action for a contract from its state: rejected and draft contracts lead to the
 * resubmission page, approved ones and those with a pending deposit to the document.
 */
import {CONTRACT_STATE} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {APPROVED, DRAFT_STATE, REJECT} from '@/shared/finance/contractStates';
import {openContract} from '@/shared/finance/openContract';
import {AppButton} from '@/ui/AppButton';

import type {GpContract} from './contractRows';

type Props = {item: GpContract; state: string};

/** The button for the next step with a contract, such as "Upload" or "Download". Some states have none. */
export function ContractButton({item, state}: Props) {
  // `isOpening` disables the button while the document is being opened, so a second press can't
  // start another request.
  const [openDocument, isOpening] = useOneAtATime(() => openContract(item));
  const openResubmission = () => navigate('resubmitContract', {url: item.resubmit_url});

  // A state alone isn't enough: without an address there is no button, since pressing it would
  // lead nowhere.
  const button = (text: string, url: string | null | undefined, onPress: () => void) =>
    url ? (
      <AppButton
        disabled={isOpening}
        mode="flat"
        onPress={onPress}
        size="medium"
        testID="contract_button"
        text={text}
      />
    ) : null;

  if (REJECT.includes(state)) return button(t('contract.upload'), item.resubmit_url, openResubmission);
  if (DRAFT_STATE.includes(state)) return button(t('contract.apply_registration'), item.resubmit_url, openResubmission);
  if (state === CONTRACT_STATE.PENDING_DEPOSIT) {
    return button(t('contract.download_pending_deposit'), item.download_url, openDocument);
  }
  if (APPROVED.includes(state)) return button(t('contract.download_contract'), item.download_url, openDocument);
  return null;
}
