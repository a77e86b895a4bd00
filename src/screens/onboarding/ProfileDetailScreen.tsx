import { useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { OnboardSection } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { isTemporary } from '@/banking/kyc/profileAccount'
import { Button } from '@/components/buttons/Button'
import { PageFoot } from '@/components/layout/PageFoot'
import { SafeView } from '@/components/layout/SafeView'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { TabStrip } from '@/components/tabs/TabStrip'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { UseForOnBoard } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { readPerson } from '@/store/person'
import { ProfileHead } from './ProfileHead'
import { ProfileSection } from './ProfileSection'
import { SelfKyc } from './SelfKyc'
import { useProfile } from './useProfile'
import type { Profile } from './useProfile'

const styles = StyleSheet.create({ page: { flex: 1 } })

const hasNumber = ({ page }: OnboardSection) =>
  page.page_field_configuration.some(({ row }) => row.some(({ options }) => options.name === 'PHONE'))

type Tabs = { chosen: number; onChoose: (tab: number) => void; foot: ReactNode }

function Sections({ sections, userIdentifier, chosen, onChoose, foot }: Profile & Tabs) {
  const current = Math.min(chosen, sections.length - 1)
  const section = sections[current]
  if (!section) return <ListEmptyComponent />
  return (
    <View style={styles.page}>
      <TabStrip
        titles={sections.map(({ page }) => page.page_title)}
        current={current}
        onChoose={onChoose}
        // Half of the fourth tab shows that there are more.
        numOfItems={Math.min(sections.length, 3.5)}
      />
      <ProfileSection
        key={section.externalID}
        section={section}
        // The numbers in later sections are those of other people.
        number={section === sections.find(hasNumber) ? userIdentifier : undefined}
        foot={foot}
      />
    </View>
  )
}

/** The bank's record of a user, in sections. */
export function ProfileDetailScreen() {
  const params = useParams('ProfileDetailScreen')
  const isSelfKyc = params.selfKYC === '1'
  // To prove their identity, users can only use their own record, not that of another person in the parameters.
  const profile = useProfile(isSelfKyc ? { userEntityId: params.userEntityId } : params)
  const text = useText()
  const [chosen, setChosen] = useState(0)
  if (isSelfKyc) return <SelfKyc profile={profile} title={params.title} allowFor={params.allowFor} />

  const { status, reason, retry, isOwn, person, account, userIdentifier, profileConfigData, sections } = profile
  const { transactionPageId: page_id } = params
  const canEdit = isOwn && status === 'ready' && sections.length > 0 && !isTemporary(account.status)
  const reports = {
    rightMenu: text('common.reports'),
    onRightMenuPress: () =>
      navigate('PassbookScreen', {
        page_id,
        // Staff must see whose payments these are.
        title: person && (readPerson(person).fullName || userIdentifier),
        request: { request: { data: { userIdentifier, Limit: 5 } } },
      }),
  }
  const edit = () =>
    navigate('OnBoardScreen', {
      type: UseForOnBoard.Profile,
      UserAccountIdentifier: userIdentifier,
      userDetails: account.userDetails,
      profileConfigData,
    })
  return (
    <SafeView>
      <ViewFrame title={text('common.profile')} isBrief>
        <ProfileHead
          toolbar={
            <CustomToolbar isBack isCorner={false} isLogo={false} {...(page_id ? reports : { rightMenu: undefined })} />
          }
          profile={profile}
          isEdit={canEdit}
        />
        {status === 'loading' && <ListLoader />}
        {status === 'failed' && <CouldNotLoad reason={reason} onRetry={retry} />}
        {status === 'ready' && (
          <Sections
            {...profile}
            chosen={chosen}
            onChoose={setChosen}
            foot={
              canEdit && (
                <PageFoot>
                  <Button title={text('common.btnEdit')} onPress={edit} testLabel="btnEditProfile" />
                </PageFoot>
              )
            }
          />
        )}
      </ViewFrame>
    </SafeView>
  )
}
