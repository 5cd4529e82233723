import type { Content } from 'pdfmake/interfaces';
import { daysText } from '../time.ts';
import { head, toPdf } from './pdf.ts';

/** What a file covers: its days, and in words what else it is limited to. */
export interface Scope {
  from: string;
  to: string;
  limits: string[];
}

interface About {
  title: string;
  dairy: string;
  scope: Scope;
  /** What its lines are, such as "40 customers", or the one whom it is about. */
  whom: string | string[];
  label: string;
  amount: number;
  notes?: string[];
}

/** Names what it covers at its head, and on each page. */
export const scopedPdf = ({ title, dairy, scope, whom, ...figure }: About, content: Content[]) =>
  toPdf([title, daysText(scope), ...scope.limits].join(', '), [
    ...head({ from: [dairy], about: [title, daysText(scope)], whom: [whom, scope.limits].flat(), ...figure }),
    ...content,
  ]);
