using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Data;

/// <summary>One cell of the digging board.</summary>
public sealed class CastleGraveyardItemData
{
    const int RubyStep = 50;

    public CastleGraveyardItemType reward_type;
    public int reward_count;

    /// <summary>Hits of the pickaxe that it still needs.</summary>
    public int durable = 1;

    public bool is_double_grave;
    public bool is_dig;
    public bool is_connected;

    public CastleGraveyardItemData() { }

    public CastleGraveyardItemData(CastleGraveyardItemType type, bool isDouble)
    {
        reward_type = type;
        reward_count = GetRewardCount(type);
        is_double_grave = isDouble;
        durable = isDouble ? 2 : 1;
    }

    /// <summary>Draws how much of it a new cell holds.</summary>
    public static int GetRewardCount(CastleGraveyardItemType type) => type switch
    {
        TrainingMaterial1 => DBHelper.GetConfigInt("graveyard_reward_training_material_1", 5),
        TrainingMaterial2 => DBHelper.GetConfigInt("graveyard_reward_training_material_2", 10),
        TrainingMaterial3 => DBHelper.GetConfigInt("graveyard_reward_training_material_3", 15),
        Ruby1 or Ruby2 => Draw("ruby", 100, 100) / RubyStep * RubyStep,
        Sword => Draw("sword", 1, 1),
        Pickaxe => Draw("shovel", 1, 5),
        TNT => Draw("tnt", 1, 2),
        TrainingSpecialMaterial => Draw("training_special_material", 1, 1),
        Gate => DBHelper.GetConfigInt("graveyard_reward_gate", 1),
        _ => 1,
    };

    static int Draw(string name, int least, int most) => Dice.Range(
        DBHelper.GetConfigInt($"graveyard_reward_{name}_min", least), DBHelper.GetConfigInt($"graveyard_reward_{name}_max", most) + 1);
}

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
