import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray} from '@/ui/tokens';

import {ContactCSOrdersHeader} from './ContactCSOrdersHeader';
import {CSOrderList} from './CSOrderList';

/** Needs a topic and a holder of the filters around it. */
export const ContactCSOrdersLayout = () => (
  <CustomSafeAreaView style={{backgroundColor: Gray.white}} testID="supportOrders_page">
    <ContactCSOrdersHeader />
    <CSOrderList />
  </CustomSafeAreaView>
);
