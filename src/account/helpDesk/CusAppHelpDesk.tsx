import { Tabs } from '../../components/Tabs';
import { TicketTab } from './TicketTab';

/** The support tickets that customers have sent from the customer app. */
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
