import { RegisterComponents } from '../../engine/assets/Build';
import { NodeContext } from '../../view/NodeContext';
import { UIFloatingBall } from '../../widgets/buttons/UIFloatingBall';
import { UIToggle } from '../../widgets/buttons/UIToggle';
import { UIInputField } from '../../widgets/texts/UIInputField';
import { LabelCollector } from '../LabelCollector';
import { UIAniamtionDebug } from '../UIAniamtionDebug';
import { CheatBusiness } from './CheatBusiness';
import { CheatFixedItem } from './CheatFixedItem';
import './CheatFloatingBallView';
import { CheatTurn } from './CheatTurn';
import './CheatView';

/**
 * Brings the developer panel into a running game. Only development builds import this file, and nothing else imports
 * its folder: a released game has neither the panel's code nor its drawings.
 */
export function BringPanel() {
    RegisterComponents({ CheatFixedItem, CheatTurn, LabelCollector, UIAniamtionDebug });
    RegisterComponents({ UIFloatingBall, UIInputField, UIToggle });
    const business = new CheatBusiness();
    business.Context = new NodeContext();
    business.OnEnable();
}
