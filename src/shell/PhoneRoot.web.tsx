export { Fragment as PhoneRoot } from 'react';
