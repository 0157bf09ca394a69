import { Component } from './Component';

/** Shows its branch torn into stripes, as a bad reception does. It only looks so: touches reach what they did. */
export class Torn extends Component {
    /** How much, from 0 for whole to 1. */
    Strength = 0;
    /** Each number tears it elsewhere. */
    Seed = 0;
}
