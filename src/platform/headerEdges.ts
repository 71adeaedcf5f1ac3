/** For every stack's `screenOptions`: the room at both ends of its headers. Android leaves it by itself. */
export const headerEdges = {};
