/** A screen and the side menu, which slides over it. */
export { createDrawerNavigator as createSides } from '@react-navigation/drawer';
