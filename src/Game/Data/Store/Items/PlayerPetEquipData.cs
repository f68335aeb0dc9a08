namespace Gildrun.Data.Store.Items;

/// <summary>A deployed pet with its traits, as other players get to see it.</summary>
public sealed class PlayerPetEquipData
{
    public PlayerEquipData petData = new();
    public Dictionary<int, string>? petTrait;
}
