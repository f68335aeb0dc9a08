namespace Gildrun.Battle.Characters.Visuals;

/// <summary>The drops that the hero has a word to say about in his first battle.</summary>
public enum TutorialItem { EXP, Bomb, Magnet, HealingPotion }
