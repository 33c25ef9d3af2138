/*
 * Drives the staff screens through the app's navigation and store against a simulated backend, and
 * checks both what is shown and what the backend holds afterwards. The tests start from a fresh
 * session, open the staff list or a single screen, and press elements by their test IDs. Many make
 * an operation fail, hold its answer or lose its response, or edit backend.world directly, as
 * another manager would. The moment of such an edit matters: before openStaff the app loads it as
 * the normal state, and after it the screens are out of date.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {moveTo} from '@/device/appState/index.memory';
import {changeLanguage, t} from '@/i18n/i18n';
import * as requester from '@/services/graphql/requester';
import {manageStaff} from '@/shared/namespaces/manageStaff';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsAlert} from '@/store/operations/alert';
import {mayInNamespace, namespaceListCheckPermission} from '@/store/permissionSelectors';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {acceptInvitations, type Invitation} from '../../../../backend/world/people';
import VerifyEmail from '../sign-in/screens/VerifyEmail/VerifyEmail';
import AddEmployee from './screens/AddEmployee/AddEmployee';
import ChangeEmployeePin from './screens/ChangeEmployeePin/ChangeEmployeePin';
import EditEmployee from './screens/EditEmployee/EditEmployee';
import EditEmployeeDetail from './screens/EditEmployeeDetail/EditEmployeeDetail';
import EmployeeAndRoleManage from './screens/EmployeeAndRoleManage/EmployeeAndRoleManage';
import RoleCreate from './screens/RoleCreate/RoleCreate';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
// The backend's world is shared by the tests and they change it, so it is reset before each one.
// The test that needs two groups of shops calls startOverAt once more.
beforeEach(() => startOverAt(backend, {situation: 'staff', email: 'chain@example.com'}));
// Undoes the spy on callByName, which would otherwise go on hiding the terminals from the tests
// that follow.
afterEach(() => void jest.restoreAllMocks());

/** Waits for all requests, and until buttons accept another press. */
const wait = () => act(() => settled(backend, 60));

async function openApp() {
  // The two blank screens are just places to return to: the tests check that they are in front,
  // not what they show.
  renderNavigation({
    mainMenu: blank,
    chainRestaurant: blank,
    employeeAndRoleManage: EmployeeAndRoleManage,
    addEmployee: AddEmployee,
    editEmployee: EditEmployee,
    editEmployeeDetail: EditEmployeeDetail,
    roleCreate: RoleCreate,
    changeEmployeePin: ChangeEmployeePin,
    verifyEmail: VerifyEmail,
  });
  await wait();
}

async function openStaff() {
  // The groups have to be in the store before the first of them can be picked below. With an empty
  // list nothing would be dispatched, and the app would stay on the blank menu.
  await dispatch(actionsNamespace.getNamespace());
  await openApp();
  const [namespace] = getState().namespace.namespaceList.value.data;
  // The void keeps act from waiting for the result of the dispatch. The requests that it starts
  // are covered by wait().
  await act(async () => void (namespace && dispatch(manageStaff(namespace))));
  await wait();
}

/**
 * Waits after each press, so a later ID may belong to a screen or dialog that an earlier press has
 * opened. Tests that hold an answer press with fireEvent instead, because wait() would wait for
 * the held request, too.
 */
async function press(...testIDs: string[]) {
  for (const testID of testIDs) {
    fireEvent.press(await screen.findByTestId(testID));
    await wait();
  }
}
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * Calls the handler of the alert in the store, since there is no test ID for its buttons here. A
 * missing alert or button is silently skipped, so a test has to check the effect of the press.
 */
const pressAlertButton = async (index: number) => {
  await act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
  await wait();
};
/**
 * Looks the group up on each call instead of keeping it, as the world starts over for each test.
 * Throwing here spares the tests a check for undefined.
 */
const chain = () => {
  const found = backend.world.namespaces[1];
  if (!found) throw new Error('There is no chain');
  return found;
};
/**
 * Returns the backend's own record, so Object.assign on it changes the data behind the app's back.
 * The result is undefined once the employee is removed, and the tests of the removal check for
 * that.
 */
const colleague = (id: number) => chain().employees.find(({userId}) => userId === id);

/**
 * Gives null while there is no error, so that the result can be compared in one pair with the
 * presence of a text or field.
 */
const failure = () => screen.queryByText(t('manageBranch.errorState.cannotGetData'));

// Each row pairs a query with a text that has to be missing while this query has failed, and has
// to appear after a retry. The other three queries succeed, so one failure must be enough for the
// error.
it.each([
  ['employeeQuery', 'มาลี'],
  ['pendingEmployeesQuery', 'ฟ้า'],
  ['loadAllBusinessQuery', /สาขาสยาม/],
  ['loadAllPOSBusinessQuery', 'Role'],
])('the list shows an error if only %s fails', async (operation, missing) => {
  // Just one request fails, so the press on "try again" below succeeds.
  backend.fail({operation, status: 500});
  await openStaff();
  // Counts the matches, because queryByText would throw if the text occurred more than once.
  const isThere = () => screen.queryAllByText(missing).length > 0;
  expect([isThere(), failure()]).toEqual([false, expect.anything()]);
  fireEvent.press(screen.getByText(t('common.try_again')));
  await wait();
  expect([isThere(), failure()]).toEqual([true, null]);
});

it('the list stays while a failed part loads again', async () => {
  backend.fail({operation: 'loadAllPOSBusinessQuery', status: 500});
  await openStaff();
  // Keeps the repeated request open, so that the time between the failure and the new answer can
  // be checked. The employees must stay visible then, without the error.
  const answer = backend.hold({operation: 'loadAllPOSBusinessQuery'});
  act(reportReconnect);
  // Lets pending effects run without waiting for the network. With wait() the test would hang on
  // the held request.
  await act(async () => {});
  expect([screen.queryAllByText('มาลี').length, failure()]).toEqual([1, null]);
  answer();
  await wait();
  expect([screen.queryAllByText('มาลี').length, screen.getByText('Role')]).toEqual([1, expect.anything()]);
});

it.each([
  ['the branches', 'loadAllBusinessQuery', 'addEmployee_branches'],
  ['the shops with terminals', 'loadAllPOSBusinessQuery', 'addEmployee_pin'],
])('the form of a new employee shows an error if %s fail to load', async (_, operation, field) => {
  backend.fail({operation, status: 500});
  await openStaff();
  await press('employee_add');
  // The form must not appear half loaded: the field stays away as long as the error is shown, and
  // returns after the retry.
  expect([screen.queryByTestId(field), failure()]).toEqual([null, expect.anything()]);
  fireEvent.press(screen.getByText(t('common.try_again')));
  await wait();
  expect([screen.queryByTestId(field), failure()]).toEqual([expect.anything(), null]);
});

it.each([
  ['the branches', 'loadAllBusinessQuery'],
  ['the shops with terminals', 'loadAllPOSBusinessQuery'],
])('the form of a new employee shows no error while a retry loads %s', async (_, operation) => {
  backend.fail({operation, status: 500});
  await openStaff();
  const answer = backend.hold({operation});
  act(reportReconnect);
  // Pressed directly, because press() would wait for the held request. The next line waits for the
  // screen itself, and the space before its name makes sure that the whole name matches.
  fireEvent.press(screen.getByTestId('employee_add'));
  await act(() => until(() => openScreens().endsWith(' addEmployee')));
  expect(failure()).toBeNull();
  answer();
  await wait();
  expect(screen.getByTestId('addEmployee_modeALL')).toBeTruthy();
});

it('a new employee needs no PIN if no shop has a terminal', async () => {
  // The real function is taken out before spyOn replaces it. Otherwise the mock would call itself
  // for the other operations.
  const {callByName} = requester;
  jest.spyOn(requester, 'callByName').mockImplementation(async (name, ...others) => {
    // A namespace of null is a successful answer that contains no terminals. The form must not
    // mistake it for a failed request, so neither the error nor the PIN field may appear.
    return name === 'loadAllPOSBusinessQuery' ? {my: {namespace: null}} : callByName(name, ...others);
  });
  await openStaff();
  await press('employee_add');
  expect([failure(), screen.queryByTestId('addEmployee_pin')]).toEqual([null, null]);
  expect(screen.getByTestId('addEmployee_branches')).toBeTruthy();
});

it('the name typed for a group of shops is still there after another screen was in front', async () => {
  await openStaff();
  await press('employee_namespace', 'namespaceModal_edit');
  type('namespaceModal_name', 'Malee');
  await act(async () => navigate('changeEmployeePin', {namespaceId: chain().id}));
  // Elements below another screen are included in this search, so the modal is really gone and not
  // just covered. The typed name therefore has to outlive the modal.
  expect(screen.queryByTestId('namespaceModal_name', {includeHiddenElements: true})).toBeNull();
  await act(async () => goBack());
  await press('namespaceModal_save');
  expect(chain().name).toBe('Malee');
});

describe('inviting an employee', () => {
  // Leaves a form that could be saved at once, with a login by phone, the PIN 7654 and role 3,
  // which is option 2 because the options count from 0. The branches are left as the form presets
  // them. Tests that need something else overwrite single fields afterwards.
  async function fillIn() {
    await openStaff();
    await press('employee_add', 'addEmployee_role', 'dropdown_2');
    type('addEmployee_name', 'Nok');
    type('addEmployee_putPhoneLogin', '0899998888');
    type('addEmployee_pin', '7654');
  }

  it('sends one invitation, for the chosen branches', async () => {
    await fillIn();
    // Row 0 stands for all branches, which are ticked at first. Pressing it leaves none, so the
    // sheet refuses to save until row 2, the branch 2002, is ticked.
    await press('addEmployee_branches', 'employeeSelectBranch_0', 'employeeSelectBranch_save');
    expect(screen.getByText('*Please select at least 1 store')).toBeTruthy();
    await press('employeeSelectBranch_2', 'employeeSelectBranch_save');
    const goOut = backend.hold({operation: 'employeeInvite'});
    fireEvent.press(screen.getByTestId('addEmployee_save'));
    // The PIN is checked before the invitation goes out, so the test waits until the invitation
    // itself is the latest request.
    await until(() => backend.requests.at(-1)?.operation === 'employeeInvite');
    // While the invitation is on its way there must be no button to save, or a second press could
    // send another one.
    expect(screen.queryByTestId('addEmployee_save')).toBeNull();
    goOut();
    await wait();
    expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
    // The first invitation belongs to the starting world and is skipped. An array given to
    // toMatchObject must also have the same length, so a second new invitation would fail here.
    expect(chain().invitations.slice(1)).toMatchObject([
      {name: 'Nok', userPhone: '0899998888', roleId: '3', pin: '7654', businessIds: [2002]},
    ]);
    expect(screen.getByText('Nok')).toBeTruthy();
  });

  // Each step touches something that could reset the branches to all of them. The invitation must
  // still name 2002 alone.
  it.each([
    ['the selected kind of access is pressed again', async () => press('addEmployee_modeALL')],
    [
      'the other kind of access is selected for a moment',
      async () => press('addEmployee_modePOS', 'addEmployee_modeALL'),
    ],
    [
      'a new branch appears',
      async () => {
        // Moves shop 1001 into the group, then lets the app load the shops again. The new branch
        // must not slip into a choice that was made before it existed.
        Object.assign(backend.world.businesses.find(({id}) => id === 1001) ?? {}, {namespaceId: chain().id});
        await act(async () => dispatch(actionsNamespace.getAllBusinessInNamespace(chain().id)));
      },
    ],
  ])('keeps the chosen branch if %s', async (_, step) => {
    await fillIn();
    // More than one element may have this ID, and getByTestId would throw then, so the first match
    // is pressed.
    const [byMail] = screen.getAllByTestId('addEmployee_selectEmailLogin');
    if (byMail) fireEvent.press(byMail);
    type('addEmployee_putEmailLogin', 'nok@example.com');
    await press(
      'addEmployee_branches',
      'employeeSelectBranch_0',
      'employeeSelectBranch_2',
      'employeeSelectBranch_save',
    );
    await step();
    await press('addEmployee_save');
    expect(chain().invitations.slice(1)).toMatchObject([{userEmail: 'nok@example.com', businessIds: [2002]}]);
  });

  it('can be saved again after the PIN check has failed', async () => {
    await fillIn();
    // The check comes before the invitation, so its failure must stop the save without sending
    // anything. The one invitation counted below is that of the starting world.
    backend.fail({operation: 'employeeCheckPin', status: 500});
    await press('addEmployee_save');
    expect(getState().customAlert.title).toBe('Cannot save');
    expect(chain().invitations).toHaveLength(1);
    await press('addEmployee_save');
    expect(chain().invitations).toHaveLength(2);
  });

  it('an invitation that was accepted meanwhile becomes an employee in the list', async () => {
    await openStaff();
    const [invited] = chain().invitations;
    // Turns the open invitations into employees directly in the backend's data. No request of the
    // app is involved, so its list still shows them as pending.
    const accept = () => acceptInvitations(backend.world.users, backend.world.namespaces, backend.world.nextId);
    await press(`employee_${invited?.id}`);
    accept();
    // The alert was opened while the invitation still existed, but its button takes effect after
    // the acceptance. That must lead to a fresh list, not to an error popup.
    await pressAlertButton(0);
    expect(getState().errorPopup.apiError).toBeUndefined();
    expect([screen.queryByText('Pending'), screen.getByText(invited?.name ?? '')]).toEqual([null, expect.anything()]);

    // This invitation exists in the backend alone, so it can appear in the list only if returning
    // from another screen loads the data again.
    chain().invitations.push({...invited, id: 'next', name: 'Nok'} as Invitation);
    await act(async () => navigate('addEmployee'));
    await act(async () => goBack());
    await wait();
    expect(screen.getByText('Pending')).toBeTruthy();
    accept();
    // Here no screen is opened or closed: returning from the background has to be enough to
    // refresh the list.
    act(() => moveTo('background'));
    act(() => moveTo('active'));
    await wait();
    expect([screen.queryByText('Pending'), screen.getByText('Nok')]).toEqual([null, expect.anything()]);
  });

  it('shows errors from the server at the field', async () => {
    await fillIn();
    // 1111 is taken in the starting world. The refusal of the server has to end up at the PIN
    // field, and not in a general alert.
    type('addEmployee_pin', '1111');
    await press('addEmployee_save');
    expect(screen.getByTestId('addEmployee_pin_errorMessage')).toHaveTextContent(/already in use/);
    type('addEmployee_pin', '7654');
    // This employee existed before. The form must not take it for one that it has created, though only the PIN differs.
    Object.assign(colleague(106) ?? {}, {name: 'Nok', roleId: '3', businessIds: null});
    // The second round repeats the same input, because a save that was refused must not count as
    // an earlier attempt that may have succeeded.
    for (const _ of ['once', 'again']) {
      type('addEmployee_putPhoneLogin', '0811111106');
      await press('addEmployee_save');
      expect(screen.getByTestId('addEmployee_putPhoneLogin_errorMessage')).toHaveTextContent(/already registered/);
    }
  });

  it('an employee with only a PIN gets no invitation', async () => {
    await fillIn();
    // This text is no valid number and blocks the first save. After the switch to access by PIN
    // alone the login no longer counts, so the second save works although the text was not
    // cleared.
    type('addEmployee_putPhoneLogin', 'no number');
    await press('addEmployee_save', 'addEmployee_modePOS', 'addEmployee_save');
    expect(chain().invitations).toHaveLength(1);
    // Without a choice the employee gets 2001 and 2002. The third branch, 2003, is missing because
    // its row can't be ticked for this kind of access.
    expect(chain().employees.at(-1)).toMatchObject({name: 'Nok', businessIds: [2001, 2002]});
    await press('employeeTab_1');
    expect(screen.getByTestId('role_3')).toHaveTextContent(/1 Accounts/);
  });

  it.each([
    ['unchanged', '7654', false],
    ['with another PIN', '8765', false],
    ['in a reopened form', '7654', true],
  ])(
    'after a lost response, an employee with only a PIN exists once if the form is saved again %s',
    async (_, pin, isLeft) => {
      await fillIn();
      await press('addEmployee_modePOS');
      // With lose, the backend carries out the request but its response never arrives. The
      // employee exists now, while the form has to treat the save as failed.
      backend.fail({operation: 'employeeInvite', lose: true});
      await press('addEmployee_save');
      if (isLeft) {
        await act(async () => goBack());
        // Leaving a form with input asks for a confirmation first, and button 1 gives it. The
        // reopened form starts empty, so the fields are filled in again below.
        await pressAlertButton(1);
        await press('employee_add', 'addEmployee_role', 'dropdown_2', 'addEmployee_modePOS');
        type('addEmployee_name', 'Nok');
      }
      type('addEmployee_pin', pin);
      await press('addEmployee_save');
      expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
      // A single match with the PIN typed last shows that the second save recognised the employee
      // from the first one. A plain repeat would have led to two.
      expect(chain().employees.filter(({name}) => name === 'Nok')).toMatchObject([{pin, roleId: '3'}]);
    },
  );

  describe.each([
    ['Phone', 'Use phone number to login', '0899998888'],
    // This user has an account already, and becomes an employee at once.
    ['Email', 'Use email to login', 'owner@example.com'],
  ])('after a lost response to an invitation by %s', (login, radio, value) => {
    // Invitations and employees are counted together, because the owner's address leads to an
    // employee at once while the phone number leads to an invitation. The pattern finds the
    // corrected name Noky, too.
    const staff = () => [...chain().invitations, ...chain().employees].filter(({name}) => /^Noky?$/.test(name));
    // Runs after the reset at the top of the file. Each test below starts in the open form, with
    // the first save done on the server but unknown to the app.
    beforeEach(async () => {
      await fillIn();
      fireEvent.press(screen.getByRole('radio', {name: radio}));
      type(`addEmployee_put${login}Login`, value);
      backend.fail({operation: 'employeeInvite', lose: true});
      await press('addEmployee_save');
    });

    it('saving again creates no second invitation', async () => {
      // In the email case there is no second invitation, so nothing is changed. In the phone case
      // the save has to see that 0899998888 and +66899998888 are the same number.
      const invitation = chain().invitations[1];
      // The server may store the number with its country code.
      if (invitation) invitation.userPhone = '+66899998888';
      await press('addEmployee_save');
      expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
      expect(staff()).toHaveLength(1);
      expect(screen.getByText('Nok')).toBeTruthy();
    });

    it('saving a corrected name says that the login is taken', async () => {
      // Noky differs from the saved Nok, so this save is no plain repeat of the lost one. Closing
      // the form would suggest that the correction was stored, so the taken login has to be
      // reported, in both rounds.
      type('addEmployee_name', 'Noky');
      for (const _ of ['once', 'again']) {
        type(`addEmployee_put${login}Login`, value);
        await press('addEmployee_save');
        expect(screen.getByTestId(`addEmployee_put${login}Login_errorMessage`)).toHaveTextContent(/already registered/);
      }
      expect(staff()).toMatchObject([{name: 'Nok'}]);
    });
  });

  it('after a lost response, a corrected number with the same ending gets its own invitation', async () => {
    await fillIn();
    fireEvent.press(screen.getByRole('radio', {name: 'Use phone number to login'}));
    type('addEmployee_putPhoneLogin', '0899998888');
    backend.fail({operation: 'employeeInvite', lose: true});
    await press('addEmployee_save');
    // Both numbers end in 99998888 and differ only in the digit before that. Comparing just the
    // ending would take this number for the one already invited, and the corrected number would
    // never get its invitation.
    type('addEmployee_putPhoneLogin', '0999998888');
    // The first invitation keeps its PIN.
    type('addEmployee_pin', '8765');
    await press('addEmployee_save');
    expect(chain().invitations.map(({userPhone}) => userPhone)).toContain('0999998888');
  });

  it("after a lost request, saving again doesn't change an employee with the same name", async () => {
    // Matches what the form is about to create in name, role and branches, so that only the PIN
    // tells the two apart. It exists before the list is loaded, so it can't come from this form.
    const namesake = {name: 'Nok', email: null, phone: null, roleId: '3', businessIds: [2001, 2002]};
    chain().employees.push({...namesake, pin: '1212', userId: 900});
    await fillIn();
    await press('addEmployee_modePOS');
    // With drop, the request never reaches the server, so no employee is created. For the app this
    // looks the same as a lost response.
    backend.fail({operation: 'employeeInvite', drop: true});
    await press('addEmployee_save');
    type('addEmployee_pin', '8765');
    await press('addEmployee_save');
    // If the second save took the namesake for its own employee, there would be one Nok with the
    // PIN 8765. The PIN 1212 must survive beside it.
    expect(chain().employees.filter(({name}) => name === 'Nok')).toMatchObject([{pin: '1212'}, {pin: '8765'}]);
  });
});

describe('editing an employee', () => {
  it('changes the role and the details, and removes the employee', async () => {
    await openStaff();
    await press('employee_106', 'editEmployee_role_edit');
    // The options are found by the name of the role, and this one is role 71.
    fireEvent.press(screen.getByRole('radio', {name: 'ครัว'}));
    await press('rolePicker_confirm');
    expect(colleague(106)?.roleId).toBe('71');
    await press('editEmployee_detail_edit');
    // A name of blanks counts as empty, so the form shows the hint and stays open.
    type('editEmployeeDetail_name', ' ');
    await press('editEmployeeDetail_save');
    expect(screen.getByText('*Enter employee name')).toBeTruthy();
    type('editEmployeeDetail_name', 'Tana');
    await press('editEmployeeDetail_save');
    expect(screen.getByTestId('editEmployee_detail')).toHaveTextContent(/Tana/);
    expect(colleague(106)).toMatchObject({name: 'Tana', roleId: '71'});

    await press('editEmployee_remove');
    // Button 1 confirms the removal. The page has to close as well, since its employee is gone.
    await pressAlertButton(1);
    expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
    expect(colleague(106)).toBeUndefined();
  });

  it('keeps a branch that the server failed to remove', async () => {
    await openStaff();
    await press('employee_106');
    const shown = () => screen.getByTestId('editEmployee_branches');
    // The first removal fails, and the next one succeeds. In between the page must still show the
    // branch, because the server still has it.
    backend.fail({operation: 'removeEmployeeBusiness', status: 500});
    await press('editEmployee_branches_edit', 'employeeSelectBranch_1', 'employeeSelectBranch_save');
    expect(shown()).toHaveTextContent(/สยาม/);
    // The choice can be saved again.
    const answerRemoval = backend.hold({operation: 'removeEmployeeBusiness'});
    // Pressed directly, because the answer is held and press() would wait for it.
    fireEvent.press(screen.getByTestId('employeeSelectBranch_save'));
    await act(() => until(() => backend.requests.at(-1)?.operation === 'removeEmployeeBusiness'));
    // If the branch could be ticked again now, the late removal would undo that.
    for (const testID of ['editEmployee_branches_edit', 'employeeSelectBranch_1'])
      expect(screen.queryByTestId(testID)).toBeNull();
    answerRemoval();
    await wait();
    expect(screen.queryByTestId('employeeSelectBranch_save')).toBeNull();
    expect(shown()).not.toHaveTextContent(/สยาม/);
    expect(colleague(106)?.businessIds).toEqual([2002]);
  });

  it('only adds the ticked branches, and only removes the unticked ones', async () => {
    // The app loads the employee with 2001, then the backend loses that branch, and 2002 is ticked
    // on the outdated page. Sending the whole list would bring 2001 back, so the save must send
    // just the difference.
    Object.assign(colleague(106) ?? {}, {businessIds: [2001]});
    await openStaff();
    await press('employee_106');
    // Another manager removes this branch.
    Object.assign(colleague(106) ?? {}, {businessIds: []});
    await press('editEmployee_branches_edit', 'employeeSelectBranch_2');
    // The ticks stay while another page is in front.
    await act(async () => navigate('changeEmployeePin', {namespaceId: chain().id}));
    expect(screen.queryByTestId('employeeSelectBranch_save', {includeHiddenElements: true})).toBeNull();
    await act(async () => goBack());
    await press('employeeSelectBranch_save');
    expect(colleague(106)?.businessIds).toEqual([2002]);

    // The server adds 2003, but the app sees a failure and the sheet stays open. Unticking the row
    // has to send a removal, even though the employee known to the app may not have 2003 yet.
    backend.fail({operation: 'addEmployeeBusiness', lose: true});
    await press('editEmployee_branches_edit', 'employeeSelectBranch_3', 'employeeSelectBranch_save');
    expect(colleague(106)?.businessIds).toEqual([2002, 2003]);
    // After the lost response, the branch can still be removed.
    await press('employeeSelectBranch_3', 'employeeSelectBranch_save');
    expect(colleague(106)?.businessIds).toEqual([2002]);
  });

  it('the list shows the saved changes, even if it fails to reload', async () => {
    await openStaff();
    await press('employee_106', 'editEmployee_role_edit');
    fireEvent.press(screen.getByRole('radio', {name: 'Staff'}));
    // Only the save itself can still load the employees.
    backend.fail({operation: 'employeeQuery', delay: 1});
    // The prepared failures are used up in order: the first request is merely delayed and
    // succeeds, and the next three fail. Later checks of the list therefore can't rely on a
    // reload.
    backend.fail({operation: 'employeeQuery', status: 500, times: 3});
    await press('rolePicker_confirm');
    const removal = ['employeeSelectBranch_1', 'employeeSelectBranch_save'];
    // This removal is refused, so the branch must still be shown after the page has been left and
    // opened again.
    backend.fail({operation: 'removeEmployeeBusiness', status: 500});
    await press('editEmployee_branches_edit', ...removal);
    act(() => goBack());
    expect(screen.getByTestId('employee_102')).toBeTruthy();
    expect(screen.getByTestId('employee_106')).toHaveTextContent(/Staff/);
    await press('employee_106');
    expect(screen.getByTestId('editEmployee_branches')).toHaveTextContent(/สยาม/);
    await press('editEmployee_remove');
    await pressAlertButton(1);
    // The row has to disappear because of the removal itself, as a reload of the list may be one
    // of the failing requests.
    expect(screen.queryByTestId('employee_106')).toBeNull();
  });

  it('a second change of the branches wins, even if the page was reopened before the first response', async () => {
    await openStaff();
    // The first change unticks 2001. Its answer is held, so the page is closed and opened again
    // while the removal is still under way.
    await press('employee_106', 'editEmployee_branches_edit', 'employeeSelectBranch_1');
    const answerRemoval = backend.hold({operation: 'removeEmployeeBusiness'});
    fireEvent.press(screen.getByTestId('employeeSelectBranch_save'));
    await act(() => until(() => backend.requests.at(-1)?.operation === 'removeEmployeeBusiness'));
    act(() => goBack());
    // The same row is pressed again, which now ticks 2001. The loop replaces press(), which would
    // wait for the held removal after its first step.
    const steps = ['employee_106', 'editEmployee_branches_edit', 'employeeSelectBranch_1', 'employeeSelectBranch_save'];
    for (const testID of steps) {
      fireEvent.press(await screen.findByTestId(testID));
      // Buttons ignore a second press that comes too soon.
      await act(() => new Promise(resolve => setTimeout(resolve, 60)));
    }
    answerRemoval();
    await wait();
    expect(screen.getByTestId('editEmployee_branches')).toHaveTextContent(/สยาม/);
    // The order is left open, because 2001 may be removed first and then added again behind 2002.
    expect(colleague(106)?.businessIds).toEqual(expect.arrayContaining([2001, 2002]));
  });

  it('sends the employee a mail to set a new password', async () => {
    await openStaff();
    await press('employee_106', 'editEmployee_changePassword');
    await pressAlertButton(1);
    // The screen for confirming an email address is shared with this case. The flag switches its
    // text, so no word about verification may be left on it.
    expect(frontParams()).toEqual({email: 'manager@example.com', isForPassword: true});
    expect(screen.getByText('The employee gets an email to set a new password')).toBeTruthy();
    expect(screen.queryByText(/verif/i)).toBeNull();
  });

  it("the only owner can't be removed", async () => {
    await openStaff();
    await press('employee_102', 'editEmployee_remove');
    // The confirmation is still offered and accepted. The refusal comes after it as a second
    // alert, and the employee has to stay.
    await pressAlertButton(1);
    expect(getState().customAlert.title).toBe('Unable to change role');
    expect(colleague(102)).toBeTruthy();
  });

  it('"back" opens the list of shops after users have taken away their own permission', async () => {
    const owner = colleague(102);
    // Employee 102 is the signed-in user. The copy with the ID 101 serves as a second owner, since
    // a group can't lose its only one.
    if (owner) chain().employees.push({...owner, userId: 101});
    await openStaff();
    await press('employee_102', 'editEmployee_role_edit');
    fireEvent.press(screen.getByRole('radio', {name: 'Staff'}));
    await press('rolePicker_confirm', 'header-back');
    // The staff list is no longer allowed for this user, so "back" must not return to it although
    // it was the screen before.
    expect(openScreens()).toMatch(/ chainRestaurant$/);
    expect(namespaceListCheckPermission(getState())).toEqual([]);
  });

  it('users who remove themselves lose the shops of the group', async () => {
    const owner = colleague(102);
    // Without a second owner the removal would be refused, as in the test of the only owner.
    if (owner) chain().employees.push({...owner, userId: 101});
    await openStaff();
    await press('employee_102', 'editEmployee_remove');
    await pressAlertButton(1);
    await waitFor(() => expect(openScreens()).toBe('main mainMenu'));
    // Closing the screens isn't enough. The shops and the group have to leave the store, too, or
    // the app would go on offering them.
    expect(getState().chain.value?.data).toEqual([]);
    expect(getState().namespace.namespaceList).toMatchObject({value: {data: []}});
  });
});

it('a deep link shows the staff of the only group of shops, and an error instead of an empty list', async () => {
  // Unlike openStaff, this chooses no group. The linked screen has to load the groups and pick the
  // only one by itself.
  await openApp();
  backend.fail({operation: 'namespaceQuery', status: 500});
  await act(async () => openRoute('employeeAndRoleManage'));
  // After the failed request the screen knows no group. An empty list would look like a group
  // without staff, so there has to be an error with a way to retry.
  fireEvent.press(await screen.findByText('Try Again'));
  await wait();
  expect(screen.getByTestId('employee_102')).toBeTruthy();
});

it('the list changes to the staff of a group that is chosen on another screen', async () => {
  // Replaces the session from beforeEach with one that has a second group to change to.
  await startOverAt(backend, {situation: 'two-modes', email: 'chain@example.com'});
  await openStaff();
  expect(screen.queryByTestId('employee_104')).toBeNull();
  await press('employee_102');
  const other = getState().namespace.namespaceList.value.data[1];
  // Holds back the shops so that the employees of the other group arrive first.
  const shops = backend.hold({operation: 'loadAllBusinessQuery'});
  await act(async () => void (other && dispatch(manageStaff(other))));
  // Makes sure that the employees have arrived. The row missing below is then due to the held
  // shops, and not to employees that are still loading.
  await waitFor(() => expect(getState().namespace.employeeList.value.data).not.toEqual([]));
  // The rows show the shops of an employee, so they would grow once the shops are loaded.
  expect(screen.queryByTestId('employee_104')).toBeNull();
  shops();
  await wait();
  expect(screen.getByTestId('employee_104')).toBeTruthy();
  // The page of employee 102 was in front before the change. It belongs to the old group, so it
  // must be closed and leave the list in front.
  expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
});

it('a role can be created, changed and deleted', async () => {
  await openStaff();
  await press('employeeTab_1', 'role_create', 'roleCreate_save');
  expect(screen.getByText('*Select at least 1 permission')).toBeTruthy();
  type('roleCreate_name', ' ');
  // The button in the header ticks the permissions of group 6 while its rows are still collapsed.
  // The save is stopped by the blank name alone, so the group keeps its single role.
  await press('roleCreate_all6', 'roleCreate_save');
  expect(chain().roles).toHaveLength(1);
  type('roleCreate_name', 'Night');
  await press('roleCreate_save');
  const made = chain().roles.at(-1);
  expect(made).toMatchObject({name: 'Night', permissions: ['EMPLOYEE_EMPLOYEE', 'EMPLOYEE_PERMISSION_MANAGEMENT']});

  // The rows of a group exist only while it is open, so group 6 is opened before one of its
  // permissions can be unticked.
  await press(`role_${made?.id}`, 'roleCreate_group6', 'roleCreate_EMPLOYEE_EMPLOYEE', 'roleCreate_save');
  expect(chain().roles.at(-1)?.permissions).toEqual(['EMPLOYEE_PERMISSION_MANAGEMENT']);
  await press(`role_${made?.id}`, 'roleCreate_delete');
  await pressAlertButton(1);
  expect(chain().roles).toHaveLength(1);
  expect(screen.queryByText('Night')).toBeNull();

  // Role 1 is not among the group's own roles. It can be opened to look at, but there must be no
  // button to save it.
  await press('role_1');
  expect(screen.queryByTestId('roleCreate_save')).toBeNull();
});

it.each([
  ['unchanged', 'Night', []],
  ['with corrections', 'Nights', ['roleCreate_EMPLOYEE_EMPLOYEE']],
])('after a lost response, a new role exists once if it is saved again %s', async (_, name, unticked) => {
  await openStaff();
  await press('employeeTab_1', 'role_create', 'roleCreate_group6', 'roleCreate_all6');
  type('roleCreate_name', 'Night');
  // Another manager creates a role with the same name while the form is open. Looking for the lost
  // role by its name alone could find this one and overwrite its permissions.
  const colleagues = {id: '72', namespaceId: chain().id, name: 'Night', permissions: ['ONLINEORDER_VIEW']};
  chain().roles.push(colleagues);
  // The role is created, but the form doesn't learn about it or its ID.
  backend.fail({operation: 'roleCreate', lose: true});
  await press('roleCreate_save');
  type('roleCreate_name', name);
  await press(...unticked, 'roleCreate_save');
  expect(openScreens()).toBe('main mainMenu employeeAndRoleManage');
  // The second case unticks one row, so slice(1) drops EMPLOYEE_EMPLOYEE from the expected list.
  // In the first case slice(0) keeps both codes.
  const permissions = ['EMPLOYEE_EMPLOYEE', 'EMPLOYEE_PERMISSION_MANAGEMENT'].slice(unticked.length);
  expect(chain().roles.slice(1)).toMatchObject([colleagues, {name, permissions}]);
  // In the unchanged case both roles are called Night. With corrections, Nights occurs once and
  // the other manager's role keeps its name.
  expect(screen.getAllByText(name)).toHaveLength(name === colleagues.name ? 2 : 1);
});

it("a change of the user's own role counts at once, even if all reloads fail", async () => {
  // Role 72 has just these two permissions and becomes the role of the signed-in user, so
  // INVENTORY_EDIT can come only from the change made below.
  const permissions = ['EMPLOYEE_EMPLOYEE', 'EMPLOYEE_PERMISSION_MANAGEMENT'];
  chain().roles.push({id: '72', namespaceId: chain().id, name: 'Day', permissions});
  Object.assign(colleague(102) ?? {}, {roleId: '72'});
  await openStaff();
  expect(screen.getByTestId('employee_102')).toHaveTextContent(/Day/);
  await press('employeeTab_1', 'role_72', 'roleCreate_all1');
  type('roleCreate_name', 'Night');
  // With these requests failing, the new name and the new permission have to be taken over from
  // the save itself. Otherwise users would keep working with outdated permissions until a reload
  // succeeds.
  backend.fail({operation: 'employeeQuery', status: 503, times: 2});
  backend.fail({operation: 'getPermissionsInNamespaces', status: 503});
  await press('roleCreate_save');
  act(reportReconnect);
  await wait();
  await press('employeeTab_0');
  expect(screen.getByTestId('employee_102')).toHaveTextContent(/Night/);
  expect(mayInNamespace(getState(), getState().namespace.namespaceList.current, 'INVENTORY_EDIT')).toBe(true);
});

it('users who became managers after the sign-in can add employees', async () => {
  const person = colleague(102);
  // Kept to give the role back later. Role 4 may not add employees, so the button has to be
  // missing until the permissions are loaded again.
  const owner = person?.roleId;
  Object.assign(person ?? {}, {roleId: '4'});
  await openStaff();
  expect(screen.queryByTestId('employee_add')).toBeNull();
  Object.assign(person ?? {}, {roleId: owner});
  // The home reloads the permissions in the same way.
  await act(async () => void (await dispatch(actionsNamespace.reloadPermissionsSilently())));
  await press('employee_add');
  expect(openScreens()).toMatch(/addEmployee$/);
});

it('saving an employee or a role keeps the changes of another manager', async () => {
  await openStaff();
  await press('employee_106', 'editEmployee_detail_edit');
  // The name and the role change in the backend while the form still holds the old ones. Only the
  // phone number is typed, so the save must not send the outdated values back.
  Object.assign(colleague(106) ?? {}, {name: 'Tana', roleId: '71'});
  type('editEmployeeDetail_phone', '0899998888');
  await press('editEmployeeDetail_save');
  expect(colleague(106)).toMatchObject({name: 'Tana', roleId: '71', phone: '0899998888'});
  expect(screen.getByTestId('editEmployee_detail')).toHaveTextContent(/Tana/);

  await press('editEmployee_role_edit');
  // The same in the other direction: the name changes while the role is being chosen, and choosing
  // a role must not touch it.
  Object.assign(colleague(106) ?? {}, {name: 'Nida'});
  fireEvent.press(screen.getByRole('radio', {name: 'Staff'}));
  await press('rolePicker_confirm');
  expect(colleague(106)).toMatchObject({name: 'Nida', roleId: '4'});

  await act(async () => goBack());
  await press('employeeTab_1', 'role_71');
  // The permissions change while the form of the role is open. As only the name is edited, the new
  // permissions have to survive the save.
  Object.assign(chain().roles.at(-1) ?? {}, {permissions: ['ONLINEORDER_VIEW']});
  type('roleCreate_name', 'Kitchen');
  await press('roleCreate_save');
  expect(chain().roles).toMatchObject([{id: '71', name: 'Kitchen', permissions: ['ONLINEORDER_VIEW']}]);
});

it("choosing a role doesn't undo a change of another manager without an alert", async () => {
  const role = () => colleague(106)?.roleId;
  const demote = () => Object.assign(colleague(106) ?? {}, {roleId: '4'});
  await openStaff();
  await press('employee_106');
  // This happens before the picker is opened, while the page still shows the old role. The picker
  // has to select the role that the server has now.
  demote();
  await press('editEmployee_role_edit');
  expect(screen.getByRole('radio', {name: 'Staff'})).toBeChecked();
  // This time the role changes while the picker is open. Confirming without another choice must
  // not write role 4 back, and as the user has changed nothing, there is no conflict to report.
  Object.assign(colleague(106) ?? {}, {roleId: '2'});
  await press('rolePicker_confirm');
  expect([role(), getState().customAlert.title]).toEqual(['2', undefined]);
  const shown = () => screen.getByTestId('editEmployee_role');
  expect(shown()).toHaveTextContent(/Manager/);

  // The optional step runs after the picker has opened and before an option is chosen, which is
  // when a change by someone else leads to a conflict.
  const choose = async (meanwhile = () => {}) => {
    await press('editEmployee_role_edit');
    meanwhile();
    fireEvent.press(screen.getByRole('radio', {name: 'Cashier'}));
    await press('rolePicker_confirm');
  };
  // Both sides have changed the role now. Cashier is not saved, and the page takes over Staff, so
  // the next choice starts from a value that the user has seen.
  await choose(demote);
  expect([role(), getState().customAlert.title]).toEqual(['4', 'Somebody else has changed this, too']);
  expect(shown()).toHaveTextContent(/Staff/);
  await choose();
  expect(role()).toBe('3');
  expect(shown()).toHaveTextContent(/Cashier/);
});

it('if another manager has changed the name, too, an alert says so, and the next save overwrites it', async () => {
  await openStaff();
  await press('employee_106', 'editEmployee_detail_edit');
  Object.assign(colleague(106) ?? {}, {name: 'Tana'});
  type('editEmployeeDetail_name', 'Nida');
  // The form was opened with another name than the one the server has now, so this save just
  // warns. By the next save the user knows about Tana, and Nida may replace it.
  await press('editEmployeeDetail_save');
  expect([colleague(106)?.name, getState().customAlert.title]).toEqual(['Tana', 'Somebody else has changed this, too']);
  await press('editEmployeeDetail_save');
  expect(colleague(106)?.name).toBe('Nida');
});

it('after a lost response, the old phone number can be restored', async () => {
  await openStaff();
  await press('employee_106', 'editEmployee_detail_edit');
  const before: string = screen.getByTestId('editEmployeeDetail_phone').props.value;
  type('editEmployeeDetail_phone', '0899998888');
  // The server stores the new number, while the form still takes the old one for the saved value.
  backend.fail({operation: 'updateBusiness', lose: true});
  await press('editEmployeeDetail_save');
  expect(colleague(106)).toMatchObject({phone: '0899998888'});
  // This is the value that the form was opened with. Comparing it with that alone would find no
  // change, and the new number would stay on the server.
  type('editEmployeeDetail_phone', before);
  await press('editEmployeeDetail_save');
  expect(colleague(106)).toMatchObject({phone: before});
});

it('a role keeps a permission if two managers each remove one of the last two', async () => {
  Object.assign(chain().roles.at(-1) ?? {}, {permissions: ['EMPLOYEE_EMPLOYEE', 'EMPLOYEE_PERMISSION_MANAGEMENT']});
  await openStaff();
  await press('employeeTab_1', 'role_71', 'roleCreate_group6', 'roleCreate_EMPLOYEE_EMPLOYEE');
  // The form has removed EMPLOYEE_EMPLOYEE, and the other manager the other permission. Applying
  // both removals would leave a role with none, so the first save must warn and change nothing.
  Object.assign(chain().roles.at(-1) ?? {}, {permissions: ['EMPLOYEE_EMPLOYEE']});
  await press('roleCreate_save');
  expect([getState().customAlert.title, chain().roles.at(-1)?.permissions]).toEqual([
    'Somebody else has changed this, too',
    ['EMPLOYEE_EMPLOYEE'],
  ]);
  // The repeated save is a decision to overwrite: the form's own list replaces that of the other
  // manager instead of being merged with it.
  await press('roleCreate_save');
  expect(chain().roles.at(-1)?.permissions).toEqual(['EMPLOYEE_PERMISSION_MANAGEMENT']);
});

it('an alert says if another manager has removed the employee', async () => {
  await openStaff();
  await press('employee_106', 'editEmployee_detail_edit');
  // The employee disappears while the form is open, so the app still has the page and the list
  // entry.
  chain().employees = chain().employees.filter(({userId}) => userId !== 106);
  type('editEmployeeDetail_name', 'Tana');
  const steps = [
    ['editEmployeeDetail_save'],
    ['editEmployee_branches_edit', 'employeeSelectBranch_1', 'employeeSelectBranch_save'],
  ];
  for (const step of steps) {
    // Clears the alert of the round before, which could otherwise pass for the one expected now.
    act(() => dispatch(actionsAlert.resetCustomAlert()));
    await press(...step);
    expect([getState().customAlert.title, getState().errorPopup.apiError]).toEqual([
      'This no longer exists',
      undefined,
    ]);
    // The outdated entry has to leave the store as well, or the list would still offer an employee
    // who can't be opened.
    const listed = () => getState().namespace.employeeList.value.data.map(({userId}) => userId);
    await waitFor(() => expect(listed()).not.toContain(106));
    // After the first round the form still holds the typed name, so leaving it asks for a
    // confirmation. The second round then starts on the page below it.
    act(() => goBack());
    await pressAlertButton(1);
  }
});

it('an alert says if another manager has deleted the role', async () => {
  await openStaff();
  await press('employeeTab_1', 'role_71');
  // Removes the role while its form is open. Saving must not create it again, so the list has to
  // stay empty.
  chain().roles = [];
  type('roleCreate_name', 'Kitchen');
  await press('roleCreate_save');
  expect([getState().customAlert.title, chain().roles]).toEqual(['This no longer exists', []]);
});

/**
 * The group comes with the params, so the screen also works if no group was chosen through
 * openStaff.
 */
const openPin = async () => {
  await act(async () => navigate('changeEmployeePin', {namespaceId: chain().id}));
  await wait();
};
/**
 * Each digit has its own field, counted from 0. Typing a whole PIN overwrites what an earlier
 * attempt has left there.
 */
const typePin = (pin: string) => [...pin].forEach((digit, at) => type(`changePin_digit_${at}`, digit));

it('only the PIN on the screen is saved', async () => {
  await openApp();
  await openPin();
  const before = colleague(102)?.pin;
  typePin('2222');
  await press('changePin_save');
  expect(screen.getByText(/already in use/)).toBeTruthy();
  typePin('9876');
  await wait();
  // Deletes one digit of a complete and valid PIN. The save must not fall back on 9876, which was
  // complete a moment ago, so the stored PIN stays as it was.
  type('changePin_digit_1', '');
  await press('changePin_save');
  expect(colleague(102)?.pin).toBe(before);
  typePin('9876');
  await press('changePin_save');
  expect(colleague(102)?.pin).toBe('9876');
  expect(openScreens()).toBe('main mainMenu');
});

it("the screen for the own PIN and an employee's form below don't change each other's input", async () => {
  await openStaff();
  await press('employee_106', 'editEmployee_detail_edit');
  type('editEmployeeDetail_name', 'Tana');
  // The form stays open below this screen, with a typed name that isn't saved yet. State shared by
  // the two screens would show up as a lost name.
  await openPin();
  typePin('9876');
  await press('changePin_save');
  expect(screen.getByTestId('editEmployeeDetail_name').props.value).toBe('Tana');

  // The save of the form is held until the PIN screen is in front. Its late answer must neither
  // clear the typed digits nor close the wrong screen.
  const goOn = backend.hold({operation: 'updateBusiness'});
  fireEvent.press(screen.getByTestId('editEmployeeDetail_save'));
  await act(() => until(() => backend.requests.at(-1)?.operation === 'updateBusiness'));
  await act(async () => navigate('changeEmployeePin', {namespaceId: chain().id}));
  typePin('8765');
  goOn();
  await wait();
  expect(colleague(106)?.name).toBe('Tana');
  await press('changePin_save');
  // The PIN screen closes after its own save. The form below has closed after the earlier answer,
  // so the page of the employee is left in front.
  expect([colleague(102)?.pin, openScreens()]).toEqual(['8765', 'main mainMenu employeeAndRoleManage editEmployee']);
});

it("the form of a new employee and the branches of another employee don't affect each other", async () => {
  await openStaff();
  await act(async () => goBack());
  await act(async () => navigate('addEmployee'));
  await press('addEmployee_modePOS', 'addEmployee_branches');
  // Access by PIN alone doesn't allow the third branch. For employee 106, below, the same row has
  // to be enabled, so the kind of access must not leak from one sheet into the other.
  expect(screen.getByTestId('employeeSelectBranch_3')).toBeDisabled();
  // Both allowed branches are ticked at first, so pressing row 1 takes away 2001 and leaves 2002.
  await press('employeeSelectBranch_1', 'employeeSelectBranch_save');
  const chosen = () => getState().ui.addEmployeePage.businessIds.value.map(({id}) => id);
  expect(chosen()).toEqual([2002]);
  await act(async () => navigate('employeeAndRoleManage'));
  await wait();
  await press('employee_106', 'editEmployee_branches_edit');
  expect(screen.getByTestId('employeeSelectBranch_3')).toBeEnabled();
  // Opening the sheet of employee 106 has loaded the branches of that employee. The choice in the
  // unfinished form must still be 2002.
  expect(chosen()).toEqual([2002]);
});

it('a PIN can be typed in Thai digits', async () => {
  await openApp();
  await openPin();
  // These are the digits 9, 8, 7 and 6. They have to be converted before saving, since the backend
  // is expected to hold 9876.
  typePin('๙๘๗๖');
  await press('changePin_save');
  expect(colleague(102)?.pin).toBe('9876');
});

it("after a lost response, saving the same PIN again doesn't say that another employee has it", async () => {
  await openApp();
  await openPin();
  typePin('9876');
  await press('changePin_save');
  await openPin();
  typePin('8765');
  // The server stores 8765 for this user, but the screen stays open as after a failure. On the
  // next save the PIN is already taken, by the user's own record, and that must count as success.
  backend.fail({operation: 'updateEmployeePin', lose: true});
  await press('changePin_save');
  expect([colleague(102)?.pin, openScreens()]).toEqual(['8765', 'main mainMenu changeEmployeePin']);
  await press('changePin_save');
  expect(openScreens()).toBe('main mainMenu');
});

// The second value is the screen that ends up in front. It is empty where the link names no
// employee: the page has nothing to show then, and the app falls back to the menu.
it.each([
  ['employeeAndRoleManage', 'employeeAndRoleManage'],
  ['addEmployee', 'employeeAndRoleManage'],
  ['roleCreate', 'employeeAndRoleManage'],
  ['editEmployee', ''],
  ['editEmployeeDetail', ''],
])('a deep link to %s changes nothing on the server', async (route, front) => {
  await openApp();
  // Marks where the requests of the link begin, so that those from opening the app aren't counted.
  const before = backend.requests.length;
  await act(async () => openRoute(route));
  await wait();
  expect(openScreens()).toBe(`main mainMenu ${front}`.trim());
  // If a button to save is there, it is pressed as well, since a screen opened without its data
  // must not send a change.
  const save = screen.queryByTestId(`${route}_save`);
  if (save) await press(`${route}_save`);
  expect(screen.queryByTestId('employee_addFirst')).toBeNull();
  const asked = backend.requests.slice(before).map(({operation}) => operation);
  // Reading operations are recognised by name: they end in "Query" or are called permissionGroups.
  // Anything else counts as a change, including a request without a name.
  expect(asked.filter(operation => !/Query$|^permissionGroups$/.test(operation ?? ''))).toEqual([]);
});

it.each([
  ['editEmployee', {employeeDetail: 1}],
  ['editEmployeeDetail', {employeeDetail: 1}],
  ['roleCreate', {selectedRole: 1}],
])('a deep link to %s with the invalid params %j closes the screen', async (name, params) => {
  await openApp();
  // A link can carry params of any shape. A number in place of the employee or role has to close
  // the screen instead of making it fail while it renders.
  await act(async () => openRoute(name, params));
  await waitFor(() => expect(openScreens()).toBe('main mainMenu'));
});
