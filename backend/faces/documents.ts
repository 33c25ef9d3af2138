/** The platform's legal pages, as far as screens show them. The address ends in the language. */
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
};

/** The page at "terms-th" and the like. */
export function documentAt(address: string): string | undefined {
  const [, name = '', language] = address.match(/([\w-]+)-(th|en)$/) ?? [];
  return language === 'th' || language === 'en' ? documents[name]?.[language] : undefined;
}
