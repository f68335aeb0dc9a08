namespace Gildrun.Data;

/// <summary>A thing of the field that the hero explains when he first meets it.</summary>
public enum TutorialItem
{
    EXP,
    Bomb,
    Magnet,
    HealingPotion,
    Fence,
    Reach,
    Pet,
    Charge,
    Box,
}
