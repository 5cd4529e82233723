import { ContactField, Contact as Entry } from 'expo-contacts';

export interface Contact {
  id: string;
  name?: string;
  phones: string[];
}

export const contacts = {
  async readAll(): Promise<Contact[]> {
    const entries = await Entry.getAllDetails([ContactField.FULL_NAME, ContactField.PHONES]);
    return entries.map(({ id, fullName, phones }) => ({
      id,
      name: fullName ?? undefined,
      phones: (phones ?? []).flatMap(({ number }) => number ?? []),
    }));
  },
};
