/*
 * Turns the second namespace into a chain with staff, by adding a role, two employees and an
 * invitation directly to its lists. Without that namespace, it changes nothing.
 */
import {namespaceId} from '../people';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'A chain with staff: two branches with the point-of-sale service, a role of its own, an open invitation',
  arrange(world) {
    const chain = world.namespaces.find(({id}) => id === namespaceId(2));
    if (!chain) return;
    // This also switches the service off for every other business.
    for (const business of world.businesses) business.posEnabled = business.id === 2001 || business.id === 2002;
    // The first employee below refers to this role by its id, so the two must stay equal.
    chain.roles.push({id: '71', namespaceId: chain.id, name: 'ครัว', permissions: ['ONLINEORDER_VIEW', 'MENU_EDIT']});
    const contact = {email: null, phone: null};
    chain.employees.push(
      // Two employees with a PIN, but without an account. The second one's branch has no terminal for the PIN.
      {...contact, userId: 901, name: 'ก้อย', roleId: '71', pin: '1111', businessIds: [2001]},
      {...contact, userId: 902, name: 'เอก', roleId: '4', pin: '2222', businessIds: [2003]},
    );
    // This person is not among the employees; the name, role, PIN and branch are held by the
    // invitation.
    chain.invitations.push({
      ...contact,
      id: '81',
      name: 'ฟ้า',
      roleId: '3',
      pin: '3333',
      businessIds: [2001],
      userEmail: null,
      userPhone: '+66812223344',
    });
  },
};

export default situation;
