/*
 * Holds the table of page ids and titles for the sandbox forms and draws a button for each entry,
 * which opens KitScreen with that id. KitScreen looks the id up in the same table, so a new entry
 * brings both its button and its route.
 */
import { Button } from '@/components/buttons/Button'
import { navigate } from '@/navigation/navigator'
import { Section } from './Section'

/** Pages of the sandbox bank that contain all kinds of fields. */
export const formPages: Readonly<Record<string, string>> = {
  FLD01: 'Every field',
  FLD02: 'Order a card',
  FLD03: 'Answer a request',
  FLD04: 'Change money',
  FLD05: 'Confirm',
  FLD06: 'Receipt',
  FLD07: 'Plan a trip',
  FLD08: 'Buy a pack',
  DOCS1: 'Send documents',
  DOCS2: 'Take a selfie',
  MKBHA: 'Permissions',
}

export const FormSection = () => (
  <Section title="Forms">
    {Object.entries(formPages).map(([page_id, title]) => (
      <Button
        key={page_id}
        title={title}
        variant="grey"
        isSmall
        isDisableAfterClick={false}
        onPress={() => navigate('KitScreen', { page_id })}
      />
    ))}
  </Section>
)
