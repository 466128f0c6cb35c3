import { useState } from 'react';
import { View } from 'react-native';
import { FormInput } from '@/ui/FormInput';
import { Text } from '@/ui/Text';
import { Typography } from '@/ui/theme';
import { CheckinModel } from './checkin';

/** Shows the check-in scripts, since browsers can't inject them: an end-to-end test runs them itself. */
function Checkin() {
  const [surname, setSurname] = useState('');
  const checkin = CheckinModel('XQ', { pnr: 'K7PQ2M', firstName: 'ÇAĞLA', surname });
  return (
    <View style={{ gap: 12 }}>
      <FormInput description="Surname" value={surname} onChangeText={setSurname} />
      {[checkin?.url, checkin?.fillForm, checkin?.checkForm, checkin?.submitForm].map((script, step) => (
        <Text key={step} testID={`step-${step}`} style={Typography.caption}>
          {script}
        </Text>
      ))}
    </View>
  );
}
export const checkinSections = { Checkin };
