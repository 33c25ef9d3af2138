/*
 * Shows the text, price and search fields and the drop-downs in their variants: clearable, wrong,
 * read-only, secret, with icons or with several rows. Many of them share a state, so typing in one
 * field fills the others and shows them all with text.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {DropDown} from '@/ui/DropDown';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {SearchButton} from '@/ui/SearchButton';
import {SearchField} from '@/ui/SearchField';
import {Gray, Space} from '@/ui/tokens';

/**
 * Has marks above and below the letters, and is long enough to test narrow fields.
 */
const longThai = 'ก๋วยเตี๋ยวต้มยำกุ้งน้ำข้นใส่ไข่ ที่ร้านปู่ญี่ปุ่น';

export function FormSamples() {
  // Starts empty, so the fields that share it first show how they look without text.
  const [sharedText, setSharedText] = useState('');
  // Starts with text, so that there is something to clear. Clearing also empties the field with
  // several rows, which shares this state.
  const [name, setName] = useState(longThai);
  const [price, setPrice] = useState(0);
  const [role, setRole] = useState('');
  // Each option stores its own label, which is then the `value` of both enabled drop-downs, so a
  // choice in one shows in the other.
  const roles = ['เจ้าของร้าน', 'ผู้จัดการ', 'Cashier'].map(label => ({label, callback: () => setRole(label)}));
  const eye = <Icon name="Eye" color={Gray[500]} />;
  return (
    <View style={styles.fields}>
      <FormTextField
        $label="ชื่อเมนู ญี่ปุ่น"
        $hintMessage="ชื่อที่ลูกค้าเห็น"
        $maxLength={100}
        onChangeText={setSharedText}
        value={sharedText}
      />
      <FormTextField
        $clearable
        $label="Clearable, with text"
        $onClearText={() => setName('')}
        onChangeText={setName}
        value={name}
      />
      <FormTextField $errorMessage="กรุณาระบุที่อยู่ของร้าน" $label="Wrong" onChangeText={setSharedText} value={sharedText} />
      <FormTextField
        $endIcon={eye}
        $label="Icons"
        $startIcon={<Icon name="Lock" color={Gray[500]} />}
        onChangeText={setSharedText}
        secureTextEntry
        value={sharedText}
      />
      <FormTextField
        $hideLabel
        $label="ตัวอย่าง 100"
        keyboardType="numeric"
        onChangeText={setSharedText}
        value={sharedText}
      />
      <PriceField $label="ราคา" $startIcon={<AppText>฿</AppText>} onChangePrice={setPrice} value={price} />
      <FormTextField $label="Read-only" editable={false} value={longThai} />
      <FormTextField $inputStyle={{height: 72}} $label="Several rows" multiline onChangeText={setName} value={name} />
      <SearchField onChangeText={setSharedText} placeholder="ค้นหาเมนู" testID="gallery_search" value={sharedText} />
      <SearchButton onPress={() => {}} testID="gallery_searchButton" text="ค้นหาเมนู" />
      <DropDown data={roles} init="เลือกตำแหน่ง" title="ตำแหน่ง" value={role} />
      <DropDown data={roles} errorMessage="กรุณาเลือก" hideRadio init="Without marks" value={role} />
      <DropDown data={roles} disabled value="Disabled" />
    </View>
  );
}

/**
 * The maximum keeps the fields from stretching across a wide window.
 */
const styles = StyleSheet.create({fields: {gap: Space.S12, maxWidth: 480}});
