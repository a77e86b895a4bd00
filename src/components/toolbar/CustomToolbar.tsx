import { useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { goBack } from '@/navigation/navigator'
import { useKnownTitle, useScreenTitle } from '@/navigation/params'
import { useAppWindow } from '@/platform/screen/appWindow'
import { titleRef } from '@/platform/screen/readerFocus'
import { LogoMark } from '../pictures/LogoMark'
import { SearchBox } from '../fields/SearchBox'
import type { SearchBoxProps } from '../fields/SearchBox'
import { StepProgressBar } from './StepProgressBar'
import { TextView } from '../text/TextView'
import { BackButton, MenuButton, SearchButton } from './toolbarButtons'
import type { MenuButtonProps } from './toolbarButtons'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

type Search = Omit<SearchBoxProps, 'onCancel' | 'hasIcon'> & {
  /** Adds a button that shows and hides the search box. */
  searchable?: boolean
  /** If given, only the screen decides whether the search box is visible. */
  visibleSearch?: boolean
  onVisibleSearch?: (isVisible: boolean) => void
  /** Called for "Cancel", instead of hiding the search box. */
  onSearchCancel?: () => void
  /** Whether the search box has a button "Cancel". */
  isCancel?: boolean
}

type CustomToolbarProps = Search &
  (MenuButtonProps | { rightMenu?: undefined }) & {
    title?: string
    /** Until there is a title, the header shows the name of what the user has pressed to open the screen. */
    showsKnownTitle?: boolean
    description?: string
    isBack?: boolean
    /** Closes the screen by default. */
    onBackPress?: () => void
    /** Further content at the end of the first row. */
    rightMenuRenderChilds?: ReactNode
    /** The steps of a service; only their number matters. */
    stepsLabelArrayModel?: readonly unknown[]
    selectedIndex?: number
    /** The rounded edge of the page that begins below. */
    isCorner?: boolean
    isLogo?: boolean
  }

const makeStyles = ({ uiColors, radius, sheet, size, space }: Theme) =>
  StyleSheet.create({
    bar: { backgroundColor: uiColors.accentBackground },
    top: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(46),
      paddingStart: space(3),
      paddingEnd: space(2),
    },
    end: { flexDirection: 'row', alignItems: 'center', marginStart: 'auto' },
    // No padding, since browsers would show the first line of text there that exceeds `numberOfLines`.
    words: { marginHorizontal: space(4), marginBottom: space(2) },
    /** Beside the back button. */
    beside: { flex: 1, marginStart: space(3) },
    /** Ends one pixel below the bar. If a bar ended within a pixel, browsers would draw a line in its colour. */
    lip: { ...sheet, height: radius.sheet + 1, marginTop: space(1), marginBottom: -1 },
  })

/** The header of a screen. */
export function CustomToolbar(props: CustomToolbarProps) {
  const { showsKnownTitle, description, isBack, onBackPress = goBack, isCorner = true, isLogo = true } = props
  const { searchable, visibleSearch, onVisibleSearch, onSearchCancel, isCancel = true, onSearchText } = props
  const knownTitle = useKnownTitle()
  const title = props.title || (showsKnownTitle ? knownTitle : undefined)
  const styles = useStyles(makeStyles)
  const [isOpen, setOpen] = useState(false)
  const isSearching = visibleSearch ?? isOpen
  const isBeside = useAppWindow().isFlat && !isSearching
  useScreenTitle(title)

  const show = (isVisible: boolean) => {
    onVisibleSearch?.(isVisible)
    setOpen(isVisible)
  }
  const toggle = () => {
    // A list must not stay filtered by a hidden text.
    if (isSearching) onSearchText?.('')
    show(!isSearching)
  }

  const heading = !!title?.trim() && (
    <TextView
      // Another title belongs to another page, so screen readers start there again.
      key={title}
      ref={titleRef}
      isWording
      kind={isBeside ? 'heading' : 'title'}
      weight="bold"
      color="white"
      role="heading"
      numberOfLines={2}
      style={isBeside ? styles.beside : styles.words}
      testLabel="itbTitle"
    >
      {title}
    </TextView>
  )

  return (
    <View style={styles.bar}>
      {isLogo && <LogoMark />}
      <View style={styles.top}>
        {isBack && <BackButton onPress={onBackPress} />}
        {isBeside && heading}
        {isSearching && (
          <SearchBox
            {...props}
            autoFocus={props.autoFocus ?? isOpen}
            hasIcon={!searchable}
            onCancel={isCancel ? (onSearchCancel ?? (() => show(false))) : undefined}
          />
        )}
        <View style={styles.end}>
          {searchable && <SearchButton onPress={toggle} isOpen={isSearching} />}
          {props.rightMenuRenderChilds}
          {/* Another button must not keep the focus of the one that the user has pressed. */}
          {props.rightMenu !== undefined && <MenuButton key={props.rightMenu} {...props} />}
        </View>
      </View>
      {!isBeside && heading}
      {!!description?.trim() && (
        <TextView isWording weight="semibold" color="white" style={styles.words} testLabel="tv-description">
          {description}
        </TextView>
      )}
      {props.stepsLabelArrayModel && (
        <StepProgressBar label={title ?? ''} data={props.stepsLabelArrayModel} selectedIndex={props.selectedIndex} />
      )}
      {isCorner && <View style={styles.lip} />}
    </View>
  )
}
