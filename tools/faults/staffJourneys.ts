import { drag, type Journey, password, typeCode, typeNumber } from './steps.ts';

/** Delivery persons and the groups of customers. */
export const staffJourneys: Record<string, Journey> = {
  staff: ['dashboard', 'Delivery Person'],
  'new person': [
    'staff',
    'Add Delivery Person',
    { 'Enter Delivery Person Name': 'Vikram', 'Enter Mobile Number': '9811111112', 'Enter Password': password },
    'Save And Continue',
  ],
  'code of a new person': ['new person', typeCode('9811111112'), 'Verify OTP'],
  'person changed': ['staff', 'Suresh Jadhav', 'Edit', 'Save'],
  'new number': ['code of a new person', 'Vikram', 'Change Mobile Number', { 'New Mobile Number': '9811111113' }, 'Send OTP'],
  'code of a new number': ['new number', typeCode('9811111113'), { Password: password }, 'Send OTP'],
  'person deleted': ['code of a new number', 'Vikram', 'Delete', 'Yes, Delete'],
  rights: ['staff', 'Suresh Jadhav', 'Permissions'],
  'rights changed': ['rights', 'Can delete product', 'Save'],
  'customers of a person': ['staff', 'Suresh Jadhav', 'Assigned Customers'],
  'customers of nobody': ['customers of a person', 'Filters', 'Unassigned only', 'Apply Filter'],
  'customers given to a person': ['customers of a person', 'Sanjay Patil', 'Save'],

  'all groups': ['dashboard', 'Groups'],
  'groups filtered': ['all groups', 'Search...', 'Select Delivery Person', 'Suresh Jadhav', 'Apply Filter'],
  'new group': ['all groups', 'Add group', { 'Group Name': 'Evening Round', Description: 'Both sides of the river' }, 'Save'],
  'group deleted': ['new group', 'Evening Round', 'Delete Group', typeNumber, 'Yes'],
  group: ['all groups', 'Morning Round'],
  'members of the group': ['group', /^Customers/, 'Refresh'],
  'group changed': ['group', /^Edit/, { Description: 'From five on' }, 'Update'],
  'persons of the group': ['group', 'Assign Delivery Persons'],
  'persons of the group changed': ['persons of the group', 'Save'],
  'customers of the group': ['group', 'Assign Customers'],
  'customers of the group changed': ['customers of the group', 'Sanjay Patil', 'Save'],
  'order of the group': ['group', 'Change Sequence'],
  'order of the group changed': ['order of the group', drag('Harpreet Gill', 'Sunita Gupta')],
};
