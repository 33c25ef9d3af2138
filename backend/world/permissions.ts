/** All permissions of roles, in the groups and with the texts of the staff screens. */
const groups: [english: string, thai: string, permissions: [code: string, english: string, thai: string][]][] = [
  [
    'Settings',
    'ตั้งค่า',
    [
      ['SETTING_GENERAL', 'General settings', 'ตั้งค่าทั่วไป'],
      ['SETTING_PRINTER', 'Printers', 'เครื่องพิมพ์'],
      ['SETTING_BILL', 'Bills, VAT and service charge', 'ใบเสร็จ ภาษี และค่าบริการ'],
      ['SETTING_DRAWER', 'Cash drawer settings', 'ตั้งค่าลิ้นชักเก็บเงิน'],
      ['SETTING_RUNNING_QUEUE', 'Queue numbers', 'เลขคิว'],
      ['SETTING_PIN_SYSTEM', 'PIN codes', 'รหัส PIN'],
      ['SETTING_TAVOLIN', 'Dine-in QR menu', 'เมนู QR ที่โต๊ะ'],
    ],
  ],
  [
    'Inventory',
    'คลังสินค้า',
    [
      ['INVENTORY_INVENTORY', 'See the inventory', 'ดูคลังสินค้า'],
      ['INVENTORY_EDIT', 'Edit the inventory', 'แก้ไขคลังสินค้า'],
      ['INVENTORY_EDIT_USAGE', 'Edit usage', 'แก้ไขการใช้วัตถุดิบ'],
      ['INVENTORY_UPDATE_STOCK', 'Update stock', 'อัปเดตสต็อก'],
    ],
  ],
  [
    'In the shop',
    'หน้าร้าน',
    [
      ['STAFFAPP_STAFFAPP', 'Use the staff app', 'ใช้แอปพนักงาน'],
      ['OFFLINEORDER_ORDER_MENU', 'Take orders', 'รับออเดอร์หน้าร้าน'],
      ['OFFLINEORDER_PAYMENT', 'Take payments', 'รับชำระเงิน'],
      ['OFFLINEORDER_DISCOUNT_BILL', 'Give discounts', 'ให้ส่วนลดบิล'],
      ['OFFLINEORDER_VOID', 'Void bills', 'ยกเลิกบิล'],
      ['OFFLINEORDER_BILL_HISTORY', 'See past bills', 'ดูประวัติบิล'],
      ['DRAWER_CASH_DRAWER', 'Open the cash drawer', 'เปิดลิ้นชักเก็บเงิน'],
      ['DRAWER_X_REPORT', 'Drawer X report', 'รายงาน X ของลิ้นชัก'],
      ['DRAWER_GET_OUTSTANDING_BALANCE', 'Drawer balance', 'ยอดเงินในลิ้นชัก'],
      ['QUEUE_RESET', 'Reset queue numbers', 'รีเซ็ตเลขคิว'],
    ],
  ],
  [
    'Menu and promotions',
    'เมนูและโปรโมชัน',
    [
      ['MENU_EDIT', 'Edit menu items', 'แก้ไขเมนู'],
      ['MENU_UPDATE_STATUS', 'Switch items on and off', 'เปิดปิดเมนู'],
      ['MENU_EDIT_GROUP', 'Edit menu groups', 'แก้ไขหมวดหมู่เมนู'],
      ['PROMOTION_EDIT', 'Edit promotions', 'แก้ไขโปรโมชัน'],
      ['PROMOTION_UPDATE_STATUS', 'Switch promotions on and off', 'เปิดปิดโปรโมชัน'],
    ],
  ],
  [
    'Delivery orders',
    'ออเดอร์เดลิเวอรี',
    [
      ['ONLINEORDER_VIEW', 'See orders', 'ดูออเดอร์'],
      ['ONLINEORDER_ACCEPT', 'Accept orders', 'รับออเดอร์'],
      ['ONLINEORDER_EDIT', 'Edit orders', 'แก้ไขออเดอร์'],
      ['ONLINEORDER_HISTORY', 'See past orders', 'ดูประวัติออเดอร์'],
      ['ONLINEORDER_AUTO_ACCEPT', 'Automatic acceptance', 'รับออเดอร์อัตโนมัติ'],
    ],
  ],
  [
    'Business',
    'ร้านค้า',
    [
      ['BIZINFO_TEMPORARY_OPEN_CLOSE', 'Open and close for a time', 'เปิดปิดร้านชั่วคราว'],
      ['BIZINFO_MANAGE', 'Edit the business information', 'แก้ไขข้อมูลร้าน'],
      ['BIZINFO_MANAGE_DELIVERY_STATUS', 'Switch delivery on and off', 'เปิดปิดเดลิเวอรี'],
      ['BIZINFO_VIEW_INBOX', 'Read the inbox', 'อ่านกล่องข้อความ'],
      ['REVIEW_VIEW', 'See reviews', 'ดูรีวิว'],
      ['REVIEW_OFFICIAL_REPLY', 'Answer reviews', 'ตอบรีวิว'],
      ['AD_MANAGER', 'Ads', 'โฆษณา'],
      ['MARKETPLACE_MARKETPLACE', 'Marketplace', 'มาร์เก็ตเพลส'],
    ],
  ],
  [
    'Staff',
    'พนักงาน',
    [
      ['EMPLOYEE_EMPLOYEE', 'Manage employees', 'จัดการพนักงาน'],
      ['EMPLOYEE_PERMISSION_MANAGEMENT', 'Manage roles', 'จัดการสิทธิ์'],
    ],
  ],
  [
    'Reward cards and deals',
    'บัตรสะสมแต้มและดีล',
    [
      ['CRM_CRM', 'Reward cards', 'บัตรสะสมแต้ม'],
      ['CRM_EARN_BURN', 'Give and redeem points', 'ให้และแลกแต้ม'],
      ['CRM_ADJUST_POINT', 'Correct points', 'ปรับแต้ม'],
      ['CRM_SETTING', 'Reward-card settings', 'ตั้งค่าบัตรสะสมแต้ม'],
      ['DEAL_DEAL', 'Deals', 'ดีล'],
      ['DEAL_REDEEM', 'Redeem deals', 'ใช้ดีล'],
    ],
  ],
  [
    'Money',
    'การเงิน',
    [
      ['FINANCE_FINANCE', 'Finance', 'การเงิน'],
      ['CONTRACT_CONTRACT', 'Contracts', 'สัญญา'],
      ['LOAN_OFFER', 'Loan offers', 'ข้อเสนอสินเชื่อ'],
      ['BNPL_OFFER', 'Buy now, pay later', 'ซื้อก่อนจ่ายทีหลัง'],
    ],
  ],
  [
    'Reports',
    'รายงาน',
    [
      ['REPORT_SALES', 'Sales', 'ยอดขาย'],
      ['REPORT_PRODUCT', 'Products', 'สินค้า'],
      ['REPORT_CUSTOMER', 'Customers', 'ลูกค้า'],
      ['REPORT_OPERATION', 'Operations', 'การดำเนินงาน'],
      ['REPORT_DEAL', 'Deals', 'ดีล'],
      ['REPORT_INVENTORY', 'Inventory', 'คลังสินค้า'],
      ['REPORT_DRAWER', 'Cash drawer', 'ลิ้นชักเก็บเงิน'],
      ['REPORT_EMPLOYEE', 'Employees', 'พนักงาน'],
      ['REPORT_DOWNLOAD', 'Download reports', 'ดาวน์โหลดรายงาน'],
    ],
  ],
];

/**
 * Names the positions of the tuples, so that other code reads `code` or `titleEN` instead of an
 * index. The order of groups and permissions stays that of the table. For example, the first entry
 * becomes {code: 'SETTING_GENERAL', descEN: 'General settings', descTH: 'ตั้งค่าทั่วไป'}. English
 * comes before Thai in the tuples, and since both are plain strings, the compiler doesn't notice
 * if they are swapped. `titleEN` is more than a text: `pictures/makeRoles.ts` compares it with its
 * own list of titles to leave groups out, so a changed title must be changed there, too.
 */
export const permissionGroups = groups.map(([titleEN, titleTH, permissions]) => ({
  titleEN,
  titleTH,
  permissions: permissions.map(([code, descEN, descTH]) => ({code, descEN, descTH})),
}));

/**
 * Flat list of the codes in the order of the table, 60 at present. It is built once, when the
 * module loads, and needs `permissionGroups` before it. Duplicates aren't removed, so a code must
 * stand in one group only, or owners and managers would hold it twice. `systemRoles.Owner` is this
 * same array and not a copy: a change to one in place would show in the other. The elements have
 * the type string, so the compiler can't tell a misspelt code from a real one.
 */
export const allPermissions = permissionGroups.flatMap(group => group.permissions.map(({code}) => code));

/**
 * Codes that `Manager` lacks: the whole group Money, and the management of roles. Managers keep
 * EMPLOYEE_EMPLOYEE, so they manage employees but not what a role may do. With 60 codes in the
 * table and 5 here, a manager has 55. A permission that is added to the table goes to owners and
 * managers at once unless it is listed here, too, while `Cashier` and `Staff` have fixed lists and
 * don't get it. The filter compares whole codes, so a misspelt one here would leave the permission
 * with managers without any error.
 */
const ownersOnly = [
  'EMPLOYEE_PERMISSION_MANAGEMENT',
  'FINANCE_FINANCE',
  'CONTRACT_CONTRACT',
  'LOAN_OFFER',
  'BNPL_OFFER',
];

/** Permissions of the standard roles. Owners can add other roles to their namespace. */
export const systemRoles = {
  Owner: allPermissions,
  Manager: allPermissions.filter(code => !ownersOnly.includes(code)),
  Cashier: [
    'ONLINEORDER_VIEW',
    'ONLINEORDER_ACCEPT',
    'ONLINEORDER_HISTORY',
    'MENU_UPDATE_STATUS',
    'OFFLINEORDER_ORDER_MENU',
    'OFFLINEORDER_PAYMENT',
    'DRAWER_CASH_DRAWER',
  ],
  Staff: ['ONLINEORDER_VIEW', 'OFFLINEORDER_ORDER_MENU'],
};
