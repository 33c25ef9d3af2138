/*
 * Sends the app's own GraphQL documents over HTTP to a running backend, and checks the answers.
 * One backend serves all tests and is reset before each, so that no test sees another's changes.
 * Tests play the customer, the shop or the driver by changing `backend.world` directly, and the
 * app by calling `ask`; both work on the same world.
 */
import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {
  buildSchema,
  type GraphQLInputType,
  isEnumType,
  isInputObjectType,
  isInputType,
  isListType,
  isNonNullType,
  isObjectType,
  Kind,
  print,
  separateOperations,
  typeFromAST,
  validateSchema,
} from 'graphql';
import {readDocuments} from '../../scripts/graphql/documents';
import {defaultFor} from '../schema/defaults';
import {type Backend, startBackend} from '../start';
import {accept, customerOrders, driverArrives, driverIsFound, findOrder} from '../world/orders';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend();
});
beforeEach(() => backend.reset());
afterAll(() => backend.stop());

const {operations, fragments} = readDocuments(join(__dirname, '../../src/services/graphql/documents'));
/**
 * Gives a document for each operation, by name, with just the fragments that it uses.
 */
const documents = separateOperations({kind: Kind.DOCUMENT, definitions: [...operations, ...fragments.values()]});
const schema = buildSchema(readFileSync(join(__dirname, '../schema/schema.graphql'), 'utf8'));

/**
 * Signs in anew for each request, as the default person if no address is given. GraphQL errors
 * come back in the result instead of being thrown, so a test that expects success has to look at
 * the data.
 */
async function ask(name: string, variables: Record<string, unknown>, email?: string) {
  const document = documents[name];
  const response = await fetch(`${backend.url}graphql?operationName=${name}`, {
    method: 'POST',
    headers: {'Content-Type': 'application/json', authorization: `Bearer ${backend.signIn(email).accessToken}`},
    body: JSON.stringify({query: document && print(document), variables}),
  });
  return response.json();
}

/** Returns a valid value for a variable, with ids of existing records. */
function some(type: GraphQLInputType, name: string): unknown {
  if (isNonNullType(type)) {
    return some(type.ofType, name);
  }
  if (isListType(type)) {
    // The list's name loses its "s", so that its entry finds a known id: `orderIds` of type
    // [Int!]! becomes a list with the value for `orderId`.
    return [some(type.ofType, name.replace(/s$/, ''))];
  }
  if (isEnumType(type)) {
    return type.getValues()[0]?.name;
  }
  if (isInputObjectType(type)) {
    // Optional fields stay out, which keeps the input small and ends the recursion for inputs that
    // can contain themselves.
    const needed = Object.values(type.getFields()).filter(field => isNonNullType(field.type));
    return Object.fromEntries(needed.map(field => [field.name, some(field.type, field.name)]));
  }
  // Built on each call, because the ids of orders and namespaces must come from the current world.
  const known: Record<string, unknown> = {
    userId: 101,
    businessId: 1001,
    restaurantId: 1001,
    orderId: backend.world.orders[0]?.id,
    foodOrderId: backend.world.orders[0]?.id,
    namespaceId: backend.world.namespaces[0]?.id,
    restaurantInformation: {id: 1001},
    newEmail: 'new@example.com',
    pin: '4321',
  };
  // A known name wins over the type. Other scalars, such as ID, get "1", for which often no record
  // exists; the test below accepts the error about that.
  const value = known[name] ?? {Int: 1, Float: 1, Milliseconds: 1, Boolean: true}[type.name] ?? '1';
  // The same id may be a number in one operation and a String in another, so `orderId` becomes
  // text where the schema asks for it.
  return type.name === 'String' ? String(value) : value;
}

// The backend doesn't validate its schema, so that it starts faster.
test('the schema is valid', () => {
  expect(validateSchema(schema)).toEqual([]);
});

test("every operation of the app gets a valid response, or an error about the test's variables", async () => {
  // Collects the failures, so that one run names every broken operation. The operations run in
  // turn on one world, without a reset, so earlier mutations affect later answers.
  const failures: string[] = [];
  for (const {name, variableDefinitions = []} of operations) {
    const operation = name?.value ?? '';
    const variables = variableDefinitions.map(({variable, type: node}) => {
      const type = typeFromAST(schema, node);
      return [variable.name.value, type && isInputType(type) ? some(type, variable.name.value) : null];
    });
    const {data, errors} = await ask(operation, Object.fromEntries(variables));
    const message: string = errors?.[0].message ?? '';
    // With errors, the message must be one that the made-up variables explain, such as a missing
    // record with id 1 or a wrong password. Other errors, and an answer without data, count as
    // failures.
    if (
      errors
        ? !/^40[034] (No .* (1|undefined)$|The (password|code) is incorrect|The request holds no file|Nothing can do without a name|.* will not have an owner)/.test(
            message,
          )
        : !data
    ) {
      failures.push(`${operation}: ${message}`);
    }
  }
  // Without this, a folder in which no documents are found would pass, since the loop would have
  // nothing to do.
  expect(operations).not.toHaveLength(0);
  expect(failures).toEqual([]);
});

test.each([
  ['CrmCard', 'businessId', /^1$/],
  ['PhoneNumber', 'number', /^0\d{9}$/],
  ['CrmMember', 'birthDate', /^\d{4}-\d\d-\d\d$/],
  ['CrmRedeemableItem', 'color', /^#[\da-f]{6}$/],
])('a field without a resolver has a default value that the app can read: %s.%s', (name, field, expected) => {
  const type = schema.getType(name);
  const held = isObjectType(type) ? type.getFields()[field] : undefined;
  // If the schema loses the type or field, `held` is undefined and `toMatch` fails, so a renamed
  // field can't pass unnoticed.
  expect(held && defaultFor(held.type, {type: name, field})).toMatch(expected);
});

/**
 * Places an order at shop 1001. The spread comes last, so a test can replace the payment or the
 * shop.
 */
const arrive = (input = {}) => customerOrders(backend.world, {businessId: 1001, payment: 'CASH', ...input});

test('the old mutations and the V2 mutations change the status of an order', async () => {
  const {id} = arrive();
  const detail = async () => {
    const {data} = await ask('getOnlineOrderDetailById', {userId: 101, businessId: 1001, orderId: id});
    return data.my.business.order.onlineOrderDetail.foodOrder;
  };
  expect(await detail()).toMatchObject({orderStatus: 'CREATED', new: true, driver: null, acceptedTime: null});

  const accepted = await ask('orderStatusMarkInProgress', {in: {id}});
  expect(accepted.data.orderStatusMarkInProgress.foodOrder).toMatchObject({
    orderStatus: 'IN_PROGRESS',
    acceptedBy: 'สมชาย ใจดี',
  });
  // The old mutation has already accepted the order, so its V2 form must refuse: both work on the
  // same status.
  const again = await ask('orderStatusMarkInProgressV2', {in: {id}});
  expect(again.errors[0].message).toMatch(/^400 .* is IN_PROGRESS/);

  // In a slow world, this V2 mutation answers with a message and no order, so the new status has
  // to be read with a separate query.
  backend.world.isSlow = true;
  const ready = await ask('orderStatusMarkReadyToPickUpV2', {in: {id}});
  expect(ready.data.orderStatusMarkReadyToPickUpV2).toEqual({message: expect.any(String)});
  expect((await detail()).orderStatus).toBe('READY_TO_PICK_UP');
});

test('after the driver has arrived, food can not become ready. The app recognises the text of this error', async () => {
  const {id} = arrive();
  for (const step of [accept, driverIsFound, driverArrives]) {
    step(backend.world, id, null);
  }
  const {errors} = await ask('orderStatusMarkReadyToPickUp', {in: {id}});
  expect(errors[0].message).toContain('ready to pickup time after the driver arrived');
});

test('pages contain every order once, also if an order leaves the list between two requests', async () => {
  backend.reset('several-hundred-orders');
  const pages = async (operation: string, variable: string, input: object, between: (first: number) => unknown) => {
    const seen: number[] = [];
    let pageToken: string | null = null;
    do {
      const {data} = await ask(operation, {userId: 101, [variable]: {...input, businessId: 1001, pageToken}});
      const [page] = Object.values<{data: {foodOrder: {id: number}}[]; nextPage: string | null}>(data.my);
      seen.push(...(page?.data ?? []).map(({foodOrder}) => foodOrder.id));
      // `pageToken` still belongs to the request just answered, so it is null only after the first
      // page. This has to run before the next line replaces it, or `between` would also run after
      // later pages.
      if (!pageToken) {
        between(seen[0] ?? 0);
      }
      pageToken = page?.nextPage ?? null;
    } while (pageToken);
    expect(new Set(seen).size).toBe(seen.length);
    return seen;
  };
  // Accepting the first order takes it out of the CREATED list once it has been seen. If tokens
  // were plain positions, the remaining orders would move up by one and the second page would skip
  // one, giving 149 instead of 150.
  const inbox = await pages('getOrderList', 'in', {orderState: 'CREATED'}, id => accept(backend.world, id, null));
  expect(inbox).toHaveLength(150);
  const range = {startDate: 0, endDate: Date.now(), orderStates: ['FINISH']};
  const history = await pages('getOrderHistory', 'ordersHistoryInput', range, () => {});
  expect(history).toHaveLength(200);
});

test('an edited order has the prices of the menu', async () => {
  const [item] = backend.world.menus.get(1001)?.items ?? [];
  const {id} = arrive({payment: 'CREDIT_CARD'});
  accept(backend.world, id, null);
  const structuredOrderItems = [
    {name: item?.name.primary, quantity: 40, options: [{key: 'Extras', values: [{key: 'Fried egg'}, null]}, null]},
  ];
  const additionalItems = [{name: 'กล่อง', price: 5}];
  const {data} = await ask('updateFoodOrderItem', {in: {id, structuredOrderItems, additionalItems}});
  // Each of the 40 portions costs the menu's price plus 10 for the egg: at a price of 50, the
  // subtotal is 2400. The box for 5 is not part of it.
  expect(data.updateFoodOrderItem.foodOrder).toMatchObject({
    subtotalPrice: 40 * ((item?.price ?? 0) + 10),
    updatePending: true,
    epaymentStatus: 'WAITING',
  });
  // The preview, asked for the same items, must come to the same subtotal as the edit itself.
  const check = await ask('editOrderSummary', {userId: 101, in: {orderId: id, structuredOrderItems}});
  expect(check.data.my.getEditOrderSummary.newSubTotalPrice).toBe(40 * ((item?.price ?? 0) + 10));
});

test('users only have access to their own businesses, with the permissions of their role', async () => {
  const businesses = async (email: string) => {
    const {data} = await ask('getBusinesses', {userId: 1, businessPage: {size: 300}}, email);
    return data.my.businesses.data.map(({id}: {id: number}) => id);
  };
  // The query sends `userId: 1` for everyone, so the different lists come from who is signed in,
  // not from the variable.
  expect(await businesses('chain@example.com')).toEqual([2001, 2002, 2003, 2004, 2005]);
  expect(await businesses('manager@example.com')).toEqual([2001, 2002]);

  const rights = async (email: string) => {
    const {data} = await ask('getPermissionsInNamespaces', {userId: 1, page: {size: 500}}, email);
    return data.my.namespaces.data[0].permissions;
  };
  expect(await rights('owner@example.com')).toContain('FINANCE_FINANCE');
  expect(await rights('cashier@example.com')).not.toContain('FINANCE_FINANCE');

  const {id} = arrive();
  const foreign = await ask('orderStatusMarkInProgress', {in: {id}}, 'mart@example.com');
  expect(foreign.errors[0].message).toBe('403 No access to business 1001');
  // Looks into the world itself, to make sure that the refused mutation hasn't changed the order
  // before it failed.
  expect(findOrder(backend.world, id).status).toBe('CREATED');
});

test('the app must show terms until the user accepts them', async () => {
  backend.reset('consents-due');
  const terms = async () => {
    const {data} = await ask('getUserConsents', {userId: 101, consentKeys: ['omx-terms-conditions', 'other']});
    return data.my.userTermsAndConditions;
  };
  const [due, unknown] = await terms();
  // No terms exist for "other", so the app has nothing to show for it even though it was never
  // accepted.
  expect([due.shouldShow, unknown.shouldShow]).toEqual([true, false]);
  await ask('acceptConsent', {in: {userId: 101, consentId: due.latestConsent.id}});
  expect((await terms())[0]).toMatchObject({shouldShow: false, value: true});
});

test('a change of the profile keeps all fields that it does not contain', async () => {
  // `contact` comes without phone numbers, and the category with only its id.
  const restaurantInformation = {id: 1001, contact: {homepage: 'https://example.com'}, categories: {main: {id: 2}}};
  await ask('restaurantInformationUpdate', {in: {restaurantInformation}});
  const {data} = await ask('getBusiness', {userId: 101, restaurantId: 1001, hasFinancePermission: false});
  const {contact, categories} = data.my.business.businessInformation;
  // The phone number survives although `contact` was sent, so the change is merged inside nested
  // objects too, not just at the top level. The category's name shows that the backend looked up
  // id 2.
  expect(contact).toMatchObject({homepage: 'https://example.com', phoneNumbers: [{number: '021234567'}]});
  expect(categories.main.name.english).toBe('Chicken rice');
});
