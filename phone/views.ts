import type { Clock } from './clock.ts'

type Props = Readonly<Record<string, unknown>>

/** A native view. React makes a new one for each change and keeps the tag. */
type View = Readonly<{ tag: number; name: string; props: Props; handle: unknown; children: View[] }>

type Send = (handle: unknown, event: string, payload: object) => void
type IsNamed = (label: string) => boolean
type Take = (...numbers: number[]) => void

/** In points. */
export const SCREEN = { width: 390, height: 844 }
export const INSETS = { top: 47, bottom: 34, left: 0, right: 0 }
/** There is no layout: each view reports the place of a form, between the toolbar and the lower edge. */
export const PLACE = { x: 0, y: 180, width: SCREEN.width, height: SCREEN.height - INSETS.bottom - 180 }

/** How long a map takes to load, in milliseconds. Until then it ignores commands. */
const MAP_START = 400

/** How long another lens takes to start, in milliseconds. */
const CAMERA_START = 300

/** The same numbers as in browsers. */
const [DISCONNECTED, CONTAINS, CONTAINED_BY] = [1, 8, 16]

/** Android closes the app if one of these is a text. */
const NUMERIC = /^(opacity|fontSize|letterSpacing|border\w*Width)$/

/** Not enumerable, like a native object: the animation library would copy enumerable properties. */
const viewOf = (fields: View): View =>
  Object.defineProperties(
    {},
    Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, { value }])),
  ) as View

const copy = ({ tag, name, props, handle }: View, change: Props, children: View[]) =>
  viewOf({ tag, name, props: { ...props, ...change }, handle, children })

const isHidden = ({ props }: View) =>
  props.display === 'none' ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants'

const isSelected = ({ props }: View) =>
  (props.accessibilityState as { selected?: boolean } | undefined)?.selected === true

const isDisabled = ({ props }: View) =>
  (props.accessibilityState as { disabled?: boolean } | undefined)?.disabled === true

const isCamera = ({ name }: View) => name.endsWith('ExpoCamera')
const isInput = ({ name }: View) => name.includes('TextInput')
const isSwitch = ({ name }: View) => name.endsWith('Switch')

const textOf = ({ name, props, children }: View): string =>
  name === 'RCTRawText' ? String(props.text) : children.map(textOf).join('')

/** What a screen reader reads at the view. */
const nameOf = (view: View) => String(view.props.accessibilityLabel ?? textOf(view))

const visible = (views: readonly View[]): View[] =>
  views.flatMap((view) => (isHidden(view) ? [] : [view, ...visible(view.children)]))

const within = (views: readonly View[]): View[] => views.flatMap((view) => [view, ...within(view.children)])

/** What a screen reader reads if the user goes from view to view: texts, and views that are marked for it. */
const readable = (views: readonly View[]): string[] =>
  views.flatMap((view) => {
    if (isHidden(view)) return []
    const isRead = view.props.accessible === true || view.name === 'RCTText' || isInput(view) || isSwitch(view)
    return isRead ? [nameOf(view)] : readable(view.children)
  })

/** From the root down to the view with this tag. */
function pathTo(tag: number, views: readonly View[]): View[] | undefined {
  for (const view of views) {
    if (view.tag === tag) return [view]
    const rest = pathTo(tag, view.children)
    if (rest) return [view, ...rest]
  }
  return undefined
}

/** The native side of React Native's renderer: a tree of views, and the events that reach them. */
export function createViews(system: 'android' | 'ios', clock: Clock, fail: (fault: string) => void) {
  let root: View[] = []
  let rootHandle: unknown
  let send: Send = () => {}
  const laidOut = new Set<number>()
  const readyMaps = new Set<number>()
  const scripts: string[] = []
  const spoken: string[] = []
  let isChanged = false
  /** The input with the cursor. */
  let cursor: View | undefined
  /** How far below its place the screen in front began. Until it has stopped sliding, views are measured there. */
  let slide = 0

  const fire = (view: View, event: string, payload: object = {}) =>
    send(view.handle, event, { target: view.tag, ...payload })

  /** React may pass an old copy of a view, so the current one is found by its tag. */
  const newest = (view: View) => pathTo(view.tag, root)?.at(-1) ?? view

  const measure = (_view: View, take: Take) => take(0, 0, PLACE.width, PLACE.height, PLACE.x, PLACE.y)
  const measureInWindow = (_view: View, take: Take) => take(PLACE.x, PLACE.y + slide, PLACE.width, PLACE.height)

  /**
   * On Android, the camera starts again with another lens, and if it begins or stops to look for codes. A view that is
   * removed switches off all cameras, also that of the view which replaces it.
   */
  function changeCameras(next: readonly View[]) {
    const [before, after] = [within(root).filter(isCamera), within(next).filter(isCamera)]
    const isOneGone = before.some(({ tag }) => !after.some((view) => view.tag === tag))
    for (const view of after) {
      const old = before.find(({ tag }) => tag === view.tag)
      if (!old && isOneGone) laidOut.add(view.tag)
      if (!old) continue
      if (old.props.barcodeScannerEnabled !== view.props.barcodeScannerEnabled) fail('The camera stops for a moment')
      if (old.props.facing !== view.props.facing) clock.setTimeout(() => fire(view, 'topCameraReady'), CAMERA_START)
    }
  }

  /** React Native's `nativeFabricUIManager`. */
  const manager = {
    createNode(tag: number, name: string, _root: number, props: Props | null, handle: unknown) {
      // iPhones draw such dashes elsewhere.
      if (system === 'ios' && Number(props?.strokeDashoffset) < 0) fail('A dash offset is negative')
      const isText = ([key, value]: [string, unknown]) => NUMERIC.test(key) && typeof value === 'string'
      const text = system === 'android' && Object.entries(props ?? {}).find(isText)
      if (text) fail(`Not a number: ${text.join(' ')}`)
      return viewOf({ tag, name, props: props ?? {}, handle, children: [] })
    },
    cloneNode: (view: View) => copy(view, {}, view.children),
    cloneNodeWithNewProps: (view: View, props: Props) => copy(view, props, view.children),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => copy(view, {}, children),
    cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [View[], Props] | [Props]) =>
      rest.length === 2 ? copy(view, rest[1], rest[0]) : copy(view, rest[0], []),
    createChildSet: (): View[] => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    appendChild(parent: View, child: View) {
      if (child.name === 'RCTRawText' && !parent.name.endsWith('Text')) fail(`Text outside a text: ${textOf(child)}`)
      parent.children.push(child)
      return parent
    },
    completeRoot(_tag: number, set: View[]) {
      if (system === 'android') changeCameras(set)
      root = set
      isChanged = true
    },
    registerEventHandler: (handler: Send) => void (send = handler),
    dispatchCommand(view: View, command: string, args: readonly unknown[]) {
      if (command === 'injectJavaScript') scripts.push(String(args[0]))
      if (command === 'animateToRegion' && readyMaps.has(view.tag)) {
        const event = { region: JSON.parse(String(args[0])), isGesture: false }
        clock.setTimeout(() => fire(view, 'topRegionChangeComplete', event), Number(args[1]))
      }
      if (command === 'focus') spoken.push(nameOf(newest(view)))
      if (command !== 'focus' && command !== 'blur') return
      clock.setTimeout(() => {
        if ((cursor?.tag === view.tag) === (command === 'focus')) return
        if (cursor) fire(cursor, 'topBlur')
        cursor = command === 'focus' ? view : undefined
        if (cursor) fire(cursor, 'topFocus')
      })
    },
    configureNextLayoutAnimation: () => {},
    measure,
    measureInWindow,
    measureLayout: (_view: View, _other: View, _fail: () => void, take: Take) => take(0, 0, PLACE.width, PLACE.height),
    setNativeProps: () => {},
    setIsJSResponder: () => {},
    sendAccessibilityEvent(view: View, event: string) {
      if (event === 'focus') spoken.push(nameOf(newest(view)))
    },
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => 0,
  }

  /** React Native's `NativeDOMCxx`, for elements that are used as in a browser. */
  const dom = {
    measure,
    measureInWindow,
    measureLayout: manager.measureLayout,
    setNativeProps: () => {},
    linkRootNode(_tag: number, handle: unknown) {
      rootHandle = handle
      return {}
    },
    isConnected: ({ tag }: View) => pathTo(tag, root) !== undefined,
    getParentNode: ({ tag }: View) => {
      const path = pathTo(tag, root)
      return path ? (path.at(-2)?.handle ?? rootHandle) : null
    },
    compareDocumentPosition(view: View, other: View) {
      const isIn = (inner: View, outer: View) => !!pathTo(inner.tag, [newest(outer)])
      if (view.tag === other.tag) return 0
      return isIn(other, view) ? CONTAINED_BY : isIn(view, other) ? CONTAINS : DISCONNECTED
    },
    getTextContent: (view: View) => textOf(newest(view)),
    getChildNodes: ({ children }: View) => children.map(({ handle }) => handle),
    getBoundingClientRect: () => [PLACE.x, PLACE.y, PLACE.width, PLACE.height],
  }

  /** The front view with this label. */
  const find = (isNamed: IsNamed, test: (view: View) => boolean) =>
    visible(root).findLast((view) => test(view) && isNamed(String(view.props.accessibilityLabel ?? '')))

  const findEnabled = (isNamed: IsNamed) =>
    find(isNamed, (one) => (one.props.accessible === true || isSwitch(one)) && !isInput(one) && !isDisabled(one))

  return {
    manager,
    dom,
    /** Sends new views their size. Returns false if there are none. */
    layOut() {
      if (!isChanged) return false
      isChanged = false
      const layout = { ...PLACE, x: 0, y: 0 }
      for (const view of visible(root)) {
        if (laidOut.has(view.tag)) continue
        laidOut.add(view.tag)
        // An iPhone scrolls the innermost view to the cursor, so the keyboard would cover an input that scrolls itself.
        const { editable, scrollEnabled } = view.props
        if (view.name === 'RCTMultilineTextInputView' && editable && scrollEnabled !== false) fail('An input scrolls')
        if (view.name === 'RNCSafeAreaProvider') {
          fire(view, 'topInsetsChange', { insets: INSETS, frame: { x: 0, y: 0, ...SCREEN } })
        } else if (isCamera(view)) {
          fire(view, 'topCameraReady')
        } else if (/^RNMaps.*MapView$/.test(view.name)) {
          // On iPhones, such a map closes the app.
          const { minZoom = 0, maxZoom = 0 } = view.props
          if (view.name.includes('Google') && Number(minZoom) > Number(maxZoom)) fail("The map can't have any zoom")
          clock.setTimeout(() => {
            readyMaps.add(view.tag)
            fire(view, 'topMapReady')
          }, MAP_START)
        } else if (view.props.onLayout) fire(view, 'topLayout', { layout })
      }
      return true
    },
    texts: () => visible(root).flatMap((view) => (view.name === 'RCTText' ? [textOf(view)] : [])),
    /** All texts in the view with this tag, also hidden ones. */
    textsIn: (tag: number) =>
      within(pathTo(tag, root)!.slice(-1)).flatMap((view) => (view.name === 'RCTText' ? [textOf(view)] : [])),
    /** Texts of which the user can select a part. On iPhones, only inputs allow that, which begin with their own text. */
    selectable: (system: 'android' | 'ios') =>
      visible(root)
        .filter((view) => (system === 'ios' ? isInput(view) : view.props.selectable === true))
        .map((view) => ({ view, text: String(view.props.text ?? '') + textOf(view) })),
    readable: () => readable(root),
    labels: () =>
      visible(root).flatMap(({ props }) => (props.accessibilityLabel ? [String(props.accessibilityLabel)] : [])),
    selected: () => visible(root).filter(isSelected).map(nameOf),
    /** A control that a screen reader can press now, even if another view covers it. */
    enabled: findEnabled,
    /** A control that accepts a tap now. */
    control(isNamed: IsNamed) {
      const view = findEnabled(isNamed)
      const isCovered = view && pathTo(view.tag, root)?.some(({ props }) => props.pointerEvents === 'none')
      return isCovered ? undefined : view
    },
    input: (isNamed: IsNamed) => find(isNamed, isInput),
    webView: (isNamed: IsNamed) => find(isNamed, ({ name }) => name === 'RNCWebView'),
    camera: () => visible(root).findLast(isCamera),
    /** The wheel for a day or a time, which only iPhones have. */
    wheel: () => visible(root).findLast(({ name }) => name === 'RNDateTimePicker'),
    slideFrom: (distance: number) => void (slide = distance),
    /** A screen reader announces this text. */
    announce: (words: string) => void spoken.push(words),
    /** All that a screen reader has read since the last call. */
    takeSpoken: () => spoken.splice(0),
    /** The scripts that the app has run in web views since the last call. */
    takeScripts: () => scripts.splice(0),
    tap(view: View) {
      if (isSwitch(view)) return fire(view, 'topChange', { value: !(view.props.on ?? view.props.value) })
      // The map handles this tap itself.
      if (/^RNMaps.*Marker$/.test(view.name)) return fire(view, 'topPress')
      const place = { pageX: 5, pageY: 5, locationX: 5, locationY: 5 }
      const touch = { ...place, identifier: 0, target: view.tag, timestamp: clock.elapsed() }
      fire(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] })
      fire(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] })
    },
    fire,
    /** The space that the views around it leave below it. */
    roomBelow: (view: View) =>
      pathTo(view.tag, root)!.reduce((sum, { props }) => sum + Number(props.paddingBottom ?? 0), 0),
  }
}

export type Views = ReturnType<typeof createViews>
