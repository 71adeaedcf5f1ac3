/** The browser's stack knows these options, though the phone's, which its types describe, doesn't. */
export const headerEdges = {
  headerLeftContainerStyle: { paddingStart: 16 },
  headerRightContainerStyle: { paddingEnd: 16 },
};
