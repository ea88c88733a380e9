import { AgentConfigService } from './AgentConfigService'

let underWay: ReturnType<AgentConfigService['load']> | undefined

/** Asks the operator for his settings while the first screen is still being drawn. */
export const askForConfig = () => void (underWay = new AgentConfigService().load())

/** The answer that is under way, once; whoever tries again gets a new one. */
export function takeConfig() {
  const config = underWay ?? new AgentConfigService().load()
  underWay = undefined
  return config
}
