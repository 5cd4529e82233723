/*
 * Reads the phone's contacts and turns the library's entries, which may contain null, into simpler
 * ones.
 */
import { ContactField, Contact as Entry } from 'expo-contacts';

export interface Contact {
  id: string;
  name?: string;
  phones: string[];
  /** The address of the contact's picture. */
  picture?: string;
}

export const contacts = {
  async readAll(): Promise<Contact[]> {
    const entries = await Entry.getAllDetails([ContactField.FULL_NAME, ContactField.PHONES, ContactField.THUMBNAIL]);
    // `flatMap` drops phones without a number: a number "12" and a missing one give just "12".
    return entries.map(({ id, fullName, phones, thumbnail }) => ({
      id,
      name: fullName ?? undefined,
      phones: (phones ?? []).flatMap(({ number }) => number ?? []),
      picture: thumbnail ?? undefined,
    }));
  },
};
