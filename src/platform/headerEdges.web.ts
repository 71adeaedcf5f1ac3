/** The browser's stack knows these options, though the phone's, which its types describe, doesn't. */
export const headerEdges = {
  // A long title gives way to a wide button, which would otherwise lie over it.
  headerLeftContainerStyle: { minWidth: "max-content", paddingStart: 16 },
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { minWidth: "max-content", paddingEnd: 16 },
};
