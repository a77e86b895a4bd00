/*
 * Picks one of three views by the page_id of the route: the list of all screens, a single form, or
 * the long page with the sections. Buttons of the kit navigate to this same route with another
 * page_id, so one route serves all three views.
 */
import { ScrollView } from 'react-native'
import { CustomToolbar, SafeView } from '@/components'
import { useParams } from '@/navigation/params'
import { AllScreens } from './AllScreens'
import { ButtonSection } from './ButtonSection'
import { ChartSection } from './ChartSection'
import { ChoiceSection } from './ChoiceSection'
import { CodeSection } from './CodeSection'
import { FormPage } from './FormPage'
import { formPages, FormSection } from './FormSection'
import { HeaderSection } from './HeaderSection'
import { IconSection } from './IconSection'
import { MapSection } from './MapSection'
import { MessageSection } from './MessageSection'
import { OverlaySection } from './OverlaySection'
import { ReceiptSection } from './ReceiptSection'
import { RowSection } from './RowSection'
import { ServiceSection } from './ServiceSection'
import { ShellSection } from './ShellSection'
import { Switches } from './Switches'
import { TextSection } from './TextSection'
import { UserSection } from './UserSection'
import { WebSection } from './WebSection'

/** All components on one page, for people who build the app. */
export function KitScreen() {
  const { page_id = '' } = useParams('KitScreen')
  // This check comes first, so 'screens' is reserved: a form with that id in formPages could not
  // be opened.
  if (page_id === 'screens') return <AllScreens />
  // Object.hasOwn ignores inherited keys, so an id such as 'toString' does not pass for a form. A
  // missing or unknown id, for example 'one more', falls through to the full page.
  if (Object.hasOwn(formPages, page_id)) return <FormPage pageId={page_id} />
  return (
    <SafeView>
      <CustomToolbar title="Kit" isBack />
      <ScrollView>
        <Switches />
        <ShellSection />
        <TextSection />
        <ButtonSection />
        <ChoiceSection />
        <FormSection />
        <RowSection />
        <CodeSection />
        <ReceiptSection />
        <ServiceSection />
        <UserSection />
        <IconSection />
        <HeaderSection />
        <MessageSection />
        <OverlaySection />
        <ChartSection />
        <MapSection />
        <WebSection />
      </ScrollView>
    </SafeView>
  )
}
