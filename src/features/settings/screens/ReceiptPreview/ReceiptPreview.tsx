/*
 * Draws a sample receipt on a paper-like column, mixing fixed order data with the shop's own name,
 * logo and footer. The switches and the footer text come from `useReceiptSettings`, so a change
 * has to be saved before it shows here. The logo is different: this screen doesn't load it, but
 * takes it from the route's `image`. Alignment depends on whether the device has a built-in
 * printer, so that the sample resembles the paper.
 */
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {LogoPicture} from '@/shared/printing/components/LogoPicture';
import {useHasBuiltInPrinter, useReceiptSettings} from '@/shared/printing/receiptSettings';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';

// The sample is always in Thai, like most texts of a receipt.
const orderInfo = [
  ' ชื่อลูกค้า: สุดารัตน์(000-000-0000)',
  ' คนขับ: สมชาย(999-999-9999)',
  ' Ref no. : KV-T288962-1800',
  ' เวลา: 2015-05-14 09:26',
];
/**
 * The price is the React key of a dish, and the option text that of an option, so prices must
 * differ between dishes and options within one.
 */
const dishes = [
  {options: ['• ไข่มุกบุก (+10.00)', '• หวานน้อย', '* ไม่ใส่น้ำแข็ง'], price: '฿80.00'},
  {options: ['• ไข่มุกบุก', '• หวานน้อย'], price: '฿70.00'},
];
/**
 * The total further down is a literal and isn't calculated: 160.00 + 16.00 + 11.20 = 187.20.
 * Whoever changes an amount here has to change it too.
 */
const amounts = [
  {label: 'วิธีชำระเงิน: ', value: 'เงินสด'},
  {label: 'ราคาอาหาร: ', value: '160.00'},
  {label: 'ค่าบริการ: ', value: '16.00'},
  {label: 'VAT: ', value: '11.20'},
];

/**
 * An empty view whose dashed top border is the line. Two of them close together, in the `end`
 * style, form the double line under the total.
 */
const Rule = () => <View style={styles.rule} />;

const Dish = ({options, price}: (typeof dishes)[number]) => (
  <Box direction="row">
    <AppText> 1 </AppText>
    <Box flex={1}>
      <AppText>ชาเขียวมัจฉะซิกเนเจอร์เฟรปเป้</AppText>
      {options.map(option => (
        <AppText key={option}>{option}</AppText>
      ))}
      <AppText>{price}</AppText>
    </Box>
  </Box>
);

/** A sample of the customer's receipt, with the current settings. */
const ReceiptPreview: Screen<{image?: string} | undefined> = ({route}) => {
  // The route's params may be undefined, as when the screen is opened without a picture. `logo` is
  // undefined then, while `printerLogo` alone decides whether `LogoPicture` is rendered.
  const {printerLogo: isLogoPrinted, printerFooterEnable, printerFooterText} = useReceiptSettings();
  // Ignores the picture of a deep link, which could name any picture on the web.
  const logo = route.path ? undefined : route.params?.image;
  // The fallback is used both when no restaurant is loaded and when it has no primary name.
  const name = useRestaurant()?.businessInformation.name.primary ?? 'ชื่อร้านอาหาร';
  // USB printers print everything on the left.
  const canAlign = useHasBuiltInPrinter();
  // Undefined leaves the boxes at their default alignment. `middle` is for the logo, the shop's
  // name and the pickup number, `right` for the amounts.
  const middle = canAlign ? 'center' : undefined;
  const right = canAlign ? 'flex-end' : undefined;

  return (
    <CustomSafeAreaView>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.paper}>
          {isLogoPrinted && (
            <Box align={middle}>
              <LogoPicture image={logo} isPrinted />
            </Box>
          )}
          <Box align={middle}>
            <AppText fontWeight="Bold" textAlign="center">
              {name}
            </AppText>
            <AppText textAlign="center"> เบอร์ 000-000-0000</AppText>
          </Box>
          <Rule />
          <View>
            {orderInfo.map(line => (
              <AppText key={line}>{line}</AppText>
            ))}
          </View>
          <Rule />
          <Box align={middle}>
            <AppText>หมายเลขรับสินค้า</AppText>
            <AppText fontWeight="Bold" fontSize="S36">
              2020
            </AppText>
          </Box>
          <Rule />
          {dishes.map(dish => (
            <Dish key={dish.price} {...dish} />
          ))}
          <Rule />
          <Box align={right}>
            {amounts.map(({label, value}) => (
              <AppText key={label}>{label + value}</AppText>
            ))}
            <AppText>ยอดสุทธิ</AppText>
            <AppText fontWeight="Bold" fontSize="S20">
              187.20
            </AppText>
          </Box>
          <View style={styles.end}>
            <Rule />
            <Rule />
          </View>
          {printerFooterEnable && <AppText textAlign="center">{` ${printerFooterText} `}</AppText>}
        </View>
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default ReceiptPreview;

const styles = StyleSheet.create({
  page: {padding: Space.S16},
  paper: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    gap: Space.S12,
    padding: Space.S16,
    backgroundColor: Gray.white,
  },
  rule: {borderTopWidth: 1, borderStyle: 'dashed', borderColor: Gray[550]},
  end: {gap: Space.S4},
});
