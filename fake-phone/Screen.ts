/** What React makes of a view: with every change of the view a new one. */
export interface Node {
  view: View;
  props: Record<string, unknown>;
  children: Node[];
  /** By this the animations' library knows what it can't copy. */
  REANIMATED_MAGIC_KEY: true;
}

interface View {
  tag: number;
  name: string;
  /** By this React finds its own side of the view. */
  handle: unknown;
}

type TellPlace = (...place: number[]) => void;

export const SIZE = { width: 390, height: 844 };
/** What the phone's own bars cover of it. */
export const INSETS = { top: 24, bottom: 16, left: 0, right: 0 };
/** Nothing is laid out here: every view fills the screen. */
const PLACE = [0, 0, SIZE.width, SIZE.height];
/** Only what can be pressed has a smaller place, always the same: that of a header's first button. */
export const BUTTON = { x: 0, y: INSETS.top, width: 48, height: 48 };

/** The phone's side of React Native's renderer, which gives it trees of nodes. The newest tree is what shows. */
export class Screen {
  #handler: (handle: unknown, type: string, event: unknown) => void = () => {};
  readonly #shown = new Map<number, Node[]>();
  readonly #onNewView: (node: Node) => void;
  readonly #onCommand: (node: Node, command: string) => void;

  constructor(onNewView: (node: Node) => void, onCommand: (node: Node, command: string) => void) {
    this.#onNewView = onNewView;
    this.#onCommand = onCommand;
  }

  /** From the back to the front, without what is kept from screen readers too. */
  *nodes(from: Iterable<Node> = [...this.#shown.values()].flat()): Generator<Node> {
    for (const node of from) {
      const { importantForAccessibility, display } = node.props;
      if (importantForAccessibility === "no-hide-descendants" || display === "none") continue;
      yield node;
      yield* this.nodes(node.children);
    }
  }

  emit({ view }: Node, type: string, event: unknown): void {
    this.#handler(view.handle, type, event);
  }

  /** `NativeDOMCxx`, by which the app asks where a view is and what it is in. */
  readonly elements = {
    measure: (node: Node, tell: TellPlace) => {
      const { x, y, width, height } = placeOf(node);
      tell(x, y, width, height, x, y);
    },
    // This alone counts from below the status bar.
    getBoundingClientRect: (node: Node) => {
      const { x, y, width, height } = placeOf(node);
      return [x, y - INSETS.top, width, height];
    },
    getParentNode: ({ view }: Node) =>
      [...this.nodes()].find(({ children }) => children.some((child) => child.view === view))?.view.handle,
  };

  /** `nativeFabricUIManager`, by which the renderer talks to the phone. */
  readonly manager = {
    createNode: (tag: number, name: string, _root: number, props: Node["props"], handle: unknown) => {
      const node = make({ tag, name, handle }, { ...props }, []);
      this.#onNewView(node);
      return node;
    },
    cloneNode: (node: Node) => make(node.view, node.props, [...node.children]),
    cloneNodeWithNewChildren: (node: Node, children: Node[] = []) =>
      make(node.view, node.props, [...children]),
    cloneNodeWithNewProps: (node: Node, props: Node["props"]) =>
      make(node.view, { ...node.props, ...props }, [...node.children]),
    cloneNodeWithNewChildrenAndProps: (node: Node, ...rest: unknown[]) =>
      make(node.view, Object.assign({}, node.props, rest.at(-1)), Array.isArray(rest[0]) ? [...rest[0]] : []),
    appendChild: (parent: Node, child: Node) => void parent.children.push(child),
    createChildSet: (): Node[] => [],
    appendChildToSet: (set: Node[], child: Node) => void set.push(child),
    completeRoot: (root: number, set: Node[]) => void this.#shown.set(root, set),
    registerEventHandler: (handler: (handle: unknown, type: string, event: unknown) => void) => {
      this.#handler = handler;
    },
    measure: (_: Node, tell: TellPlace) => tell(...PLACE, 0, 0),
    measureInWindow: (_: Node, tell: TellPlace) => tell(...PLACE),
    measureLayout: (_: Node, _above: Node, _fail: () => void, tell: TellPlace) => tell(...PLACE),
    getBoundingClientRect: () => PLACE,
    dispatchCommand: (node: Node, command: string) => this.#onCommand(node, command),
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
    unstable_getCurrentEventPriority: () => 1,
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
  };
}

export function isControl({ props }: Node): boolean {
  return props.onClick === true;
}

function placeOf(node: Node) {
  return isControl(node) ? BUTTON : { x: 0, y: 0, ...SIZE };
}

/** As a screen reader tells it: a label, the text in a field, or what stands in a view. */
export function nameOf({ props, view, children }: Node): string {
  const label = props.accessibilityLabel ?? props.placeholder;
  if (typeof label === "string") return label;
  return view.name === "RCTRawText" ? String(props.text) : children.map(nameOf).join("");
}

function make(view: View, props: Node["props"], children: Node[]): Node {
  return { view, props, children, REANIMATED_MAGIC_KEY: true };
}
