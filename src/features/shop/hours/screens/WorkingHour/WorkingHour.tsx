/*
 * Shows the holiday and two lists of hours for the managed shop, and can greet staff with a dialog
 * if opening hours are missing. The cards get no shop from here, only the kind of hours and the
 * edit icon. The screen's own state is whether the dialog is open.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen} from '@/base/screen';
import {useBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {editHours} from '@/shared/workingHours/editHours';
import {HolidayCard} from '@/shared/workingHours/HolidayCard';
import {WorkingHourList} from '@/shared/workingHours/WorkingHourList';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

import {ShopName} from '../../ShopName';
import {CompleteDeliveryTimeModal} from './CompleteDeliveryTimeModal';

type Params = {
  /** Opens a dialog that asks for the opening hours, if the shop has none. */
  completeModal?: boolean;
};

/** The shop's opening hours, its delivery hours and its holiday. */
const WorkingHour: Screen<Params | undefined> = ({route}) => {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const hasOtherShops = useBranchManagementEnabled();
  // Worked out once, when the screen mounts, so hours that change later neither open nor close the
  // dialog. A missing list counts like an empty one, and so does a shop that isn't loaded yet.
  const [completeDeliveryTimeModal, setCompleteDeliveryTimeModal] = useState(
    () => route.params?.completeModal === true && !business?.businessInformation.workingHours?.length,
  );
  const close = () => setCompleteDeliveryTimeModal(false);

  // The dialog asks for the opening hours, but leads to the delivery hours.
  const goToOpeningTimePicker = () => {
    // This screen stays mounted below the editor, so without this call the dialog would still be
    // open on return.
    close();
    // Without a loaded shop, the button just closes the dialog.
    if (business) dispatch(editHours(business, 'deliveryHours'));
  };
  const pencil = <Icon name="Pencil" width={24} height={24} color={Gray[700]} />;
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        {hasOtherShops && <ShopName shop={business} />}
        <HolidayCard />
        <WorkingHourList kind="workingHours" editLabel={pencil} />
        <WorkingHourList kind="deliveryHours" editLabel={pencil} />
      </ScrollView>
      <CompleteDeliveryTimeModal
        open={completeDeliveryTimeModal}
        onClose={close}
        onUpdateDeliveryHours={goToOpeningTimePicker}
      />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
});

export default WorkingHour;
