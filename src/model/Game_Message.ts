/*
 * Adds nothing to StoryMessage; state and behaviour are inherited unchanged.
 */
import { StoryMessage } from '../persist/story/StoryMessage.ts'

export class Game_Message extends StoryMessage {}
