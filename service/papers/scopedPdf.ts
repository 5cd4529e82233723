import type { Content } from 'pdfmake/interfaces';
import { daysText } from '../time.ts';
import { head, toPdf } from './pdf.ts';

/** The period of a report, and its other filters in words. */
export interface Scope {
  from: string;
  to: string;
  filters: string[];
}

interface About {
  title: string;
  dairy: string;
  scope: Scope;
  /** The number of rows, such as "40 customers", or the person that the report is about. */
  whom: string | string[];
  label: string;
  amount: number;
  notes?: string[];
}

/** A PDF file that names its period and filters in the header and on each page. */
export const scopedPdf = ({ title, dairy, scope, whom, ...figure }: About, content: Content[]) =>
  toPdf([title, daysText(scope), ...scope.filters].join(', '), [
    ...head({ from: [dairy], about: [title, daysText(scope)], whom: [whom, scope.filters].flat(), ...figure }),
    ...content,
  ]);
