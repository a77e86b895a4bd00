import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { Picture } from '@/components/pictures/Picture'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { dimens } from '@/core/theme/dimensions'
import { useText } from '@/localisation/strings'
import { useRun } from '@/store/run'
import { fetchStoredFile } from '@/store/storedFile'
import { changePhoto } from './changePhoto'
import { Photo } from './Photo'
import { usePerson } from './usePerson'

const PLACEHOLDER = 'AVATAR_07'

const makeStyles = ({ colors, icon, uiColors, size }: Theme) => {
  const side = size(dimens.LoginImageWidthHeight)
  return StyleSheet.create({
    photo: {
      width: side,
      height: side,
      borderRadius: side / 2,
      borderWidth: 2,
      borderColor: colors.accentSecond,
      backgroundColor: uiColors.accentBackground,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
    },
    // The pencil is a hole in the icon, so it needs a background.
    badge: { position: 'absolute', end: 0, bottom: 0, borderRadius: icon.bar / 2, backgroundColor: uiColors.white },
  })
}

function Round({ picture, testLabel }: { picture: string; testLabel?: string }) {
  const styles = useStyles(makeStyles)
  return (
    <View testID={testLabel} style={styles.photo}>
      <Photo picture={picture} side={styles.photo.width} />
    </View>
  )
}

/** The photo of another person, which is loaded from the bank and not stored. */
function ManagedPhoto({ file }: { file: string }) {
  const [picture, setPicture] = useState(PLACEHOLDER)
  useEffect(() => {
    let isWanted = true
    void fetchStoredFile(file).then((answer) => isWanted && answer.file && setPicture(answer.file.address))
    return () => {
      isWanted = false
    }
  }, [file])
  return <Round picture={picture} testLabel="btnAvatar" />
}

function OwnPhoto({ isEdit }: { isEdit: boolean }) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { picture } = usePerson()
  const bank = useRun()
  if (!isEdit) return <Round picture={picture} testLabel="btnAvatar" />
  return (
    <TouchableButton
      label={text('fileUpload.selectProfilePic')}
      onPress={() => void changePhoto(bank)}
      testLabel="btnAvatar"
      style={{ alignSelf: 'flex-start', borderRadius: styles.photo.borderRadius }}
    >
      <Round picture={picture} />
      <View style={styles.badge}>
        <Picture source={images.IC_PROFILE_UPDATE} width={icon.bar} height={icon.bar} />
      </View>
    </TouchableButton>
  )
}

type Props = {
  /** The bank's id for the photo of a managed user. */
  file?: string
  isManageUser?: boolean
  /** Lets the users change their own photo. */
  isEdit?: boolean
}

/** The photo of the logged-in user, or of a user whom they manage. */
export function UserProfilePicture({ file, isManageUser = false, isEdit = false }: Props) {
  if (!isManageUser) return <OwnPhoto isEdit={isEdit} />
  return file ? <ManagedPhoto key={file} file={file} /> : <Round picture={PLACEHOLDER} testLabel="btnAvatar" />
}
