import { AccountPage } from './AccountPage';
import { DeactivateForm } from './DeactivateForm';
import { MailingOptions } from './MailingOptions';
import { ProfileForm } from './ProfileForm';

export { AccountInfoScreen } from './AccountInfoScreen';
export { BillingAddressScreen } from './BillingAddressScreen';
export { HomeAddressScreen } from './HomeAddressScreen';
export { PasswordFormScreen } from './PasswordFormScreen';

// Account sections that also have pages of their own
export const ProfileFormScreen = () => (
  <AccountPage titleKey="MetadataTitleProfile">
    <ProfileForm />
  </AccountPage>
);
export const MailingOptionsScreen = () => (
  <AccountPage titleKey="UserCommunicationPreferences">
    <MailingOptions />
  </AccountPage>
);
export const DeactivateFormScreen = () => (
  <AccountPage titleKey="MasterDeactivateAccount">
    <DeactivateForm />
  </AccountPage>
);
