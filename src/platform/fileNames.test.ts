/*
 * Checks that names lose separators and leading dots, and are shortened by bytes.
 */
import { safeName } from './fileNames';

// In the first long name the ending takes 35 of 255 bytes. The other 220 hold 73 letters of three
// bytes: 36 pairs and one more.
test.each([
  ['../../databases/app.db', '_.._databases_app.db'],
  ['..\\..\\report.pdf', '_.._report.pdf'],
  ['/etc/hosts', '_etc_hosts'],
  ['7:30 "Milk" <50%?> | *new*', '7_30 _Milk_ _50%__ _ _new_'],
  ['..', 'file'],
  ['', 'file'],
  [`${'ரா'.repeat(50)}-on-05-Mar-2024-02-07-09-43-PM.xlsx`, `${'ரா'.repeat(36)}ர-on-05-Mar-2024-02-07-09-43-PM.xlsx`],
  [`${'म'.repeat(100)}.pdf`, `${'म'.repeat(83)}.pdf`],
  ['Payment-report-on-05-Mar-2024-02-07-09-43-PM.pdf', 'Payment-report-on-05-Mar-2024-02-07-09-43-PM.pdf'],
])('%j is saved as %j', (name, saved) => expect(safeName(name)).toBe(saved));
