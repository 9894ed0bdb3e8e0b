import { Component } from 'react'
import type { AppEvent } from '../../core/events'
import { pickPeople } from '../../core/host/pick'
import { assignManStr } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'
import { FieldRow, type FieldRowProps } from './FieldRow'
import { useShownText } from './useShownText'

export interface PeopleOptions {
  many?: boolean
  /** The event by which the host returns the people. With one, picking nobody keeps the people as they are. */
  channel?: AppEvent
}

interface PeopleRowProps extends PeopleOptions, FieldRowProps {
  disabled?: boolean
  onPick(people: PickedUser[]): void
}

/** A row that opens the host's people picker: `<PeopleRow label="负责人" value={names} many onPick={people => ...} />`. */
export class PeopleRow extends Component<PeopleRowProps> {
  isAlive = false

  override componentDidMount() {
    this.isAlive = true
  }

  override componentWillUnmount() {
    this.isAlive = false
  }

  private pick = () => {
    const { many, channel } = this.props
    pickPeople(this, { channel, one: !many }, people => {
      if (people.length || !channel) this.props.onPick(people)
    })
  }

  override render() {
    return <FieldRow {...this.props} onPress={this.props.disabled ? undefined : this.pick} />
  }
}

interface PersonFieldRowProps {
  title?: string
  isMust?: boolean
  hintText?: string
  /** The names shown until the user picks others. */
  handlePeople?: string
  disabled?: boolean
  callback?(people: PickedUser[]): void
}

/**
 * A row for several people that keeps their names itself. Kept for callers outside this repository; nothing here uses it.
 * Use a row `as: 'people'` in a `FormPage`, or `PeopleRow`.
 */
export function PersonFieldRow(props: PersonFieldRowProps) {
  const { title, isMust, hintText = '请选择人员', handlePeople, disabled, callback } = props
  const [names, setNames] = useShownText(handlePeople)
  return (
    <PeopleRow
      label={title}
      star={isMust}
      value={names}
      placeholder={hintText}
      disabled={disabled}
      many
      onPick={people => {
        setNames(assignManStr(people))
        callback?.(people)
      }}
    />
  )
}
