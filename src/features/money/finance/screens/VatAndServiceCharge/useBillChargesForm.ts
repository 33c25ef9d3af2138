import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventVatAndServiceChargePage, type VatAndServiceChargePage} from '../../state/vatAndServiceChargePage';

/** Returns the form of `VatAndServiceCharge`, and a function that changes some fields. */
export function useBillChargesForm() {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ui}) => ui.vatAndServiceChargePage);
  const change = (fields: Partial<VatAndServiceChargePage>) =>
    void dispatch(eventVatAndServiceChargePage.setVatAndServiceChargePage(fields));
  return [page, change] as const;
}
