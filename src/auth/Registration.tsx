import { AuthContainer } from './AuthContainer';
import { RegistrationForm } from './RegistrationForm';

/** Where the owner of a dairy makes its account. */
export default function Registration() {
  return (
    <AuthContainer showLogo={false} title="Dairy Registraion!" subTitle="Register to Manage Your Dairy Farm">
      <RegistrationForm />
    </AuthContainer>
  );
}
