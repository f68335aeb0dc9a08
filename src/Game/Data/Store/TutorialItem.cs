namespace Gildrun.Data;

/// <summary>A pick-up that is explained the first time it drops.</summary>
public enum TutorialItem
{
    EXP,
    Bomb,
    Magnet,
    HealingPotion,
}
