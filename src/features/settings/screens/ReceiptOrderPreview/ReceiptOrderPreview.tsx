/*
 * Renders a fixed picture of a kitchen ticket from constants in the code: a heading with the order
 * number and time, then one bordered part for each entry of `dishes`. It reads no settings, store
 * or route, so it looks the same for each shop.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';

/**
 * Prices double as React keys in the list, and option texts do within a dish. Two dishes with the
 * same price, or a repeated option in one dish, would clash.
 */
const dishes = [
  {options: ['• ไข่มุกบุก (+10)', '• หวานน้อย', '• ไม่ใส่น้ำแข็ง'], price: '฿80.00'},
  {options: ['• ไข่มุกบุก (+10)', '• หวานน้อย'], price: '฿70.00'},
];

/**
 * Quantity and name are fixed here, so the sample dishes differ only in options and price.
 */
const Dish = ({options, price}: (typeof dishes)[number]) => (
  <View style={styles.dish}>
    <AppText fontSize="S18">1</AppText>
    <Box flex={1}>
      <AppText fontSize="S18">ชาเขียวมัจฉะซิกเนเจอร์เฟรปเป้</AppText>
      {options.map(option => (
        <AppText key={option}>{option}</AppText>
      ))}
      <AppText fontSize="S18">{price}</AppText>
    </Box>
  </View>
);

/** A sample of the kitchen's ticket. It is always in Thai, like most texts of a ticket. */
const ReceiptOrderPreview = () => (
  <CustomSafeAreaView style={styles.page}>
    <ScrollView contentContainerStyle={styles.paper}>
      <View style={styles.part}>
        <AppText fontWeight="Bold" fontSize="S24">
          เดลิเวอรี #2340
        </AppText>
        <AppText>12/12/20 12:30:30</AppText>
      </View>
      {dishes.map(dish => (
        <View key={dish.price} style={styles.part}>
          <Dish {...dish} />
        </View>
      ))}
    </ScrollView>
  </CustomSafeAreaView>
);

export default ReceiptOrderPreview;

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  paper: {alignSelf: 'center', width: '100%', maxWidth: 400, padding: Space.S16},
  part: {paddingVertical: Space.S12, borderBottomWidth: 1, borderColor: Gray[250]},
  dish: {flexDirection: 'row', gap: Space.S12},
});
