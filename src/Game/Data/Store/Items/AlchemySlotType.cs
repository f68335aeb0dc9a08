namespace Gildrun.Data;

/// <summary>The socket that a stone sits in.</summary>
public enum AlchemySlotType
{
    ATK_Slot_1,
    ATK_Slot_2,
    ATK_Slot_3,
    HP_Slot_1,
    HP_Slot_2,
    HP_Slot_3,
}
