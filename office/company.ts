export interface Person {
  userId: string
  realName: string
  mobile: string
  /** The digest that the sign-in sends; null where the service still wants the password as typed. */
  password: string
  /** 0: the password is weak and is sent as typed. */
  passwordLevel: number
  email: string
  headLoGo: string
  deptName: string
  positionName: string
  /** The companies that the person belongs to; the current one first. */
  tenantIds: string[]
  joinTime: string
}

export interface Tenant {
  tenantId: string
  tenantName: string
  /** 1: a personal organisation. */
  organizationType: number
}

export interface StoredFile {
  name: string
  type: string
  bytes: Uint8Array
  /** Avatars are shown without a login. */
  isOpen: boolean
}

/** Whether somebody is at work in 岚雀科技, whose sample records these are; another company has none yet. */
export const isAtLanque = ({ tenantIds }: Person) => tenantIds[0] === 't1'

/** The sample company of the preview and the tests. */
export function newCompany() {
  const tenants: Tenant[] = [
    { tenantId: 't1', tenantName: '岚雀科技有限公司', organizationType: 2 },
    { tenantId: 't2', tenantName: '青禾机械制造厂', organizationType: 2 },
    { tenantId: 'p1', tenantName: '周小满的个人空间', organizationType: 1 },
  ]
  const people: Person[] = []
  const tokens = new Map<string, Person>()

  const company = {
    tenants,
    people,
    /** The id of a file is its place here, counted from 1. */
    files: [] as StoredFile[],

    add(person: Partial<Person> & Pick<Person, 'realName' | 'mobile' | 'password'>): Person {
      const added: Person = {
        userId: `u${people.length + 1}`,
        passwordLevel: 1,
        email: '',
        headLoGo: '',
        deptName: '',
        positionName: '',
        tenantIds: ['t1'],
        joinTime: '2021-03-01',
        ...person,
      }
      people.push(added)
      return added
    },

    /** How many applications for approval in one of their companies concern a person; the approvals fill it in. */
    approvalCounts: (_me: Person, _tenantId: string) => ({
      dwApprovalNumber: 0,
      fqApprovalNumber: 0,
      csApprovalNumber: 0,
    }),
    /** How often a person was late, left early or missed a punch this month; attendance fills it in. */
    abnormalCount: (_me: Person) => 0,
    /** How many questionnaires a person has not begun and how many trainings are open; training fills them in. */
    questionnaireCount: (_me: Person) => 0,
    trainingCount: (_me: Person) => 0,

    byPhone: (mobile: string) => people.find(person => person.mobile === mobile),
    tenantOf: (person: Person) => tenants.find(({ tenantId }) => tenantId === person.tenantIds[0]),

    /** A new login token for the person. */
    signIn(person: Person): string {
      const token = `${person.userId}-${tokens.size + 1}-${Math.random().toString(36).slice(2)}`
      tokens.set(token, person)
      return token
    },
    signedIn: (token?: string) => (token ? tokens.get(token) : undefined),
    /** Ends every login of a person, as after a sign-in elsewhere. */
    signOutAll(person: Person) {
      for (const [token, owner] of tokens) if (owner === person) tokens.delete(token)
    },
    signOut: (token?: string) => void (token && tokens.delete(token)),
  }
  return company
}

export type Company = ReturnType<typeof newCompany>
