namespace Gildrun.Data.Store.State;

/// <summary>What lies in a cell of the digging board.</summary>
public enum CastleGraveyardItemType
{
    None,
    Grave,
    Enemy,
    TrainingMaterial1,
    TrainingMaterial2,
    TrainingMaterial3,
    Ruby1,
    Ruby2,
    Sword,
    Pickaxe,
    TNT,
    TrainingSpecialMaterial,
    Gate,
}
