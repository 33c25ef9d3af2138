/** The platform's legal texts that the app shows, by page name and language. */
const documents: Record<string, Record<'th' | 'en', string>> = {
  terms: {
    en: `<h2>Terms of use</h2>
<p>These terms apply to every shop that takes orders with the Merchant App. By using the app you accept them.</p>
<h3>1. Your shop</h3>
<p>Keep your opening hours, your menu and your prices up to date. Customers see them at once.</p>
<h3>2. Orders</h3>
<p>Accept or refuse an order in time. Orders that nobody answers are cancelled.</p>
<h3>3. Your account</h3>
<p>Give every member of staff an account of their own, and tell nobody your password.</p>
<p>Questions? <a href="https://example.com/help">Our help pages</a> have the answers.</p>`,
    th: `<h2>ข้อกำหนดการใช้งาน</h2>
<p>ข้อกำหนดนี้ใช้กับทุกร้านที่รับออเดอร์ผ่าน Merchant App เมื่อใช้งานแอป ถือว่าคุณยอมรับข้อกำหนดนี้</p>
<h3>1. ร้านของคุณ</h3>
<p>กรุณาปรับเวลาเปิดปิดร้าน เมนู และราคาให้เป็นปัจจุบันอยู่เสมอ ลูกค้าจะเห็นข้อมูลใหม่ทันที</p>
<h3>2. ออเดอร์</h3>
<p>กรุณารับหรือปฏิเสธออเดอร์ภายในเวลาที่กำหนด ออเดอร์ที่ไม่มีผู้ตอบรับจะถูกยกเลิก</p>
<h3>3. บัญชีของคุณ</h3>
<p>พนักงานแต่ละคนควรมีบัญชีของตัวเอง และไม่ควรบอกรหัสผ่านให้ผู้อื่นทราบ</p>
<p>มีคำถาม? <a href="https://example.com/help">ดูหน้าช่วยเหลือของเรา</a></p>`,
  },
  'sensitive-information': {
    en: `<p>When you sign a contract with us, we ask for a copy of your ID card. The card also shows your religion and, on older
cards, your blood type.</p><p>We don't need either. Please cover them before you take the photo; where you don't, we
keep them only as part of the copy and use them for nothing.</p>
<ul><li>The copy is kept as long as the contract runs.</li><li>You can take your consent back at any time.</li></ul>`,
    th: `<p>เมื่อคุณทำสัญญากับเรา เราจะขอสำเนาบัตรประชาชนของคุณ ซึ่งมีข้อมูลศาสนา และหมู่โลหิต (ในบัตรรุ่นเก่า)</p>
<p>เราไม่จำเป็นต้องใช้ข้อมูลเหล่านี้ กรุณาปิดทับข้อมูลก่อนถ่ายรูป หากไม่ได้ปิดทับ เราจะเก็บไว้เป็นส่วนหนึ่งของสำเนาเท่านั้น
และจะไม่นำไปใช้เพื่อการอื่น</p>
<ul><li>เราเก็บสำเนาไว้ตลอดอายุสัญญา</li><li>คุณถอนความยินยอมได้ทุกเมื่อ</li></ul>`,
  },
  'personal-data': {
    en: `<h2>What we use for direct marketing</h2><p>With your consent we use these data to tell you of offers:</p>
<ul><li>name, phone number and e-mail address</li><li>your shop's category and district</li>
<li>which pages of the app you open</li></ul><p>We never sell them. <a href="dpq://pdpa">Change your consent</a></p>`,
    th: `<h2>ข้อมูลที่ใช้เพื่อการตลาดแบบตรง</h2><p>เมื่อคุณยินยอม เราจะใช้ข้อมูลต่อไปนี้เพื่อแจ้งข้อเสนอให้คุณทราบ</p>
<ul><li>ชื่อ เบอร์โทรศัพท์ และอีเมล</li><li>หมวดหมู่และเขตที่ตั้งของร้าน</li><li>หน้าที่คุณเปิดในแอป</li></ul>
<p>เราไม่ขายข้อมูลของคุณ <a href="dpq://pdpa">เปลี่ยนความยินยอม</a></p>`,
  },
  'trusted-partner': {
    en: `<h2>Who our trusted partners are</h2><p>With your consent we share your shop's name and contact with:</p>
<ul><li>lenders, when you ask for a loan</li><li>suppliers of the marketplace</li></ul>
<p><a href="dpq://pdpa">Change your consent</a> · <a href="https://example.com/partners">All partners</a></p>`,
    th: `<h2>พันธมิตรทางธุรกิจที่เชื่อถือได้</h2><p>เมื่อคุณยินยอม เราจะเปิดเผยชื่อร้านและช่องทางติดต่อแก่</p>
<ul><li>ผู้ให้สินเชื่อ เมื่อคุณขอสินเชื่อ</li><li>ผู้จำหน่ายสินค้าในมาร์เก็ตเพลส</li></ul>
<p><a href="dpq://pdpa">เปลี่ยนความยินยอม</a> · <a href="https://example.com/partners">ดูพันธมิตรทั้งหมด</a></p>`,
  },
  'loan-data': {
    en: `<h2>Consent to share data with Corvi BK</h2><p>So that the bank can look at your application, we give it:</p>
<ul><li>your name and the number of your ID card</li><li>the sales of your shop in the last twelve months</li>
<li>the fees that you have paid and that you owe</li></ul><h3>How long</h3><p>The bank keeps the data for as long as it
looks at the application, and as long as a loan runs. If you don't apply within 90 days, it deletes them.</p>
<h3>Your rights</h3><p>You can take your consent back at any time. The bank then ends an application that it has not
decided yet.</p>`,
    th: `<h2>ความยินยอมเปิดเผยข้อมูลแก่ Corvi BK</h2><p>เพื่อให้ธนาคารพิจารณาใบสมัครของคุณ เราจะส่งข้อมูลต่อไปนี้</p>
<ul><li>ชื่อและเลขบัตรประชาชนของคุณ</li><li>ยอดขายของร้านในสิบสองเดือนที่ผ่านมา</li>
<li>ค่าบริการที่ชำระแล้วและที่ค้างชำระ</li></ul><h3>ระยะเวลา</h3><p>ธนาคารเก็บข้อมูลตลอดระยะเวลาการพิจารณาและอายุสินเชื่อ
หากคุณไม่สมัครภายใน 90 วัน ธนาคารจะลบข้อมูล</p><h3>สิทธิของคุณ</h3><p>คุณถอนความยินยอมได้ทุกเมื่อ
ธนาคารจะยุติใบสมัครที่ยังไม่ได้ตัดสิน</p>`,
  },
  'loan-terms': {
    en: `<h2>Terms of saving up for your loan</h2><p>From the day of your first statement we put money by from your sales
and pay the bank with it, one day before it is due.</p><h3>When sales are low</h3><p>What could not be put by on one day
is added to the next. You can pay the rest at the bank.</p>`,
    th: `<h2>ข้อตกลงการช่วยสะสมเงินเพื่อชำระสินเชื่อ</h2><p>ตั้งแต่วันสรุปยอดแรก เราจะสะสมเงินจากยอดขายของคุณ
และชำระให้ธนาคารก่อนวันครบกำหนดหนึ่งวัน</p><h3>เมื่อยอดขายน้อย</h3><p>ยอดที่สะสมไม่ได้จะรวมกับวันถัดไป
คุณชำระส่วนที่เหลือกับธนาคารได้</p>`,
  },
};

/** The address ends in a name and a language: "terms-th". */
export function documentAt(address: string): string | undefined {
  // The pattern is tied to the end of the address only, so a longer address works as well:
  // "/pages/terms-th" gives "terms" and "th", because a slash can't be part of the name. Names may
  // contain hyphens: in "sensitive-information-en" the last "-en" is the language and all before
  // it the name. Without a match, as for "terms-de", "terms-EN" or "terms-en?x=1", `match` returns
  // null; the empty array then leaves `name` empty and `language` undefined. A new page needs a
  // name of unaccented letters, digits, underscores and hyphens, or this pattern can't find it.
  const [, name = '', language] = address.match(/([\w-]+)-(th|en)$/) ?? [];
  // The comparison is for the type checker: the pattern lets no other language through, but its
  // groups are typed as plain strings, which can't index a record of "th" and "en". A well-formed
  // address with an unknown name, such as "privacy-en", finds no record, and `?.` turns that into
  // `undefined` instead of an exception. Callers therefore get `undefined` both for a malformed
  // address and for an unknown page, and can't tell the two apart. The type of `documents` demands
  // both languages for each page, so a known name has a text in either.
  return language === 'th' || language === 'en' ? documents[name]?.[language] : undefined;
}
