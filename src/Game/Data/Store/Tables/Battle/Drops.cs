namespace Gildrun.Data;

/// <summary>What can lie on the ground of a battle.</summary>
public enum ItemDropType
{
    Exp, Gold, Meat, Magnet, Bomb, Chest, Material, GoldChest, GoldMagnet, SeasonEventToken, Ruby, ItemReward, EndlessGem,
}

/// <summary>What a breakable box can hold.</summary>
public enum BoxItem { None = -1, Gold, Gold2, Gold3, Magnet, Meat, Bomb, Ruby, Ruby2, Ruby3, ItemReward }

/// <summary>The EXP gems, from the least to the richest.</summary>
public enum EXPItem { None = -1, Green, BigGreen, Blue, Yellow }

/// <summary>Gold on the ground: a coin, a pile or a bag.</summary>
public enum GoldDropType { None, Gold, Gold2, Gold3 }

/// <summary>The gems that the endless tower collects.</summary>
public enum EndlessGemType { None, ATK, ATK_Speed, CritRate, CritDmg }

/// <summary>One ruby, a pile or a bag of them.</summary>
public enum RubyDropType { None, Ruby, Ruby2, Ruby3 }

/// <summary>How often and where a world puts breakable boxes.</summary>
public sealed class BoxSpawnConfig
{
    public float box_spawn_interval = 15;
    public int box_per_spawn = 3;
    public float box_spawn_distance_min = 0.5f;
    public float box_spawn_distance_max = 2;
}

/// <summary>The weights of the four EXP gems in one round.</summary>
public sealed class ExpDropConfig
{
    public float green_rate;
    public float big_green_rate;
    public float blue_rate;
    public float yellow_rate;
}
