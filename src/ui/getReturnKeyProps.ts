/** For text fields: the return key focuses the next field, or closes the keyboard after the last one. */
export const getReturnKeyProps = (hasNext: boolean) =>
  ({
    returnKeyType: hasNext ? 'next' : 'done',
    // react-native-web has no submitBehavior
    blurOnSubmit: false,
    submitBehavior: hasNext ? 'submit' : 'blurAndSubmit',
  }) as const;
