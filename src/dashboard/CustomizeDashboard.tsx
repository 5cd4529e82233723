import { CustomiseDashboardOptIn } from './CustomiseDashboardOptIn';
export default function CustomizeDashboard() {
  return <CustomiseDashboardOptIn />;
}
