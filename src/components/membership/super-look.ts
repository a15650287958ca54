/** How the frame of the super members' pages looks: `v-bind` it. */
export const superLook = { headerBackground: '#14110f', headerTitleColor: '#f6dfb6', headerIconColor: '#f6dfb6' }
