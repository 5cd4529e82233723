import { Tabs } from '../../components/Tabs';
import { TicketTab } from './TicketTab';

/** What customers have written from their own app. */
export default function CusAppHelpDesk() {
  return (
    <Tabs
      allAtOnce
      tabs={[
        { title: 'New', page: <TicketTab filter="snew" /> },
        { title: 'Open', page: <TicketTab filter="sopen" /> },
        { title: 'Closed', page: <TicketTab filter="sclosed" /> },
      ]}
    />
  );
}
