namespace Gildrun.Data;

/// <summary>How a hero is obtained and grows.</summary>
public sealed class DBHeroData
{
    /// <summary>0 keeps the hero out of random shard rewards.</summary>
    public int available = 1;

    public List<HeroLevelBonusStat> level_stat_bonus = [];
    public List<HeroEvolveBonusStat> evolve_stat_bonus = [];
    public int unlock_shard;
    public List<int> evolve_shard = [];
    public int special;
    public int can_be_hired;
    public string hire_offer_asset = "";
    public int unlock_ad_level;
}

/// <summary>A hero's own skill, and the evolution stages at which it improves.</summary>
public sealed class HeroUniquePerk
{
    public string skill_name = "";
    public int[] evolve_levels = [];
}

/// <summary>A bonus that a hero level grants, to that hero or to all.</summary>
public sealed class HeroLevelBonusStat
{
    public int level;
    public string stat_Type = "";
    public float stat_Value;
    public int allHero;
}

/// <summary>What one evolution stage grants, to that hero or to all.</summary>
public sealed class HeroEvolveBonusStat
{
    public List<EvolveBonusStat> stats = [];
    public int allHero;

    /// <summary>Above 0: the stage grants no stat.</summary>
    public int empty_level;
}

/// <summary>One stat or ability of an evolution stage.</summary>
public sealed class EvolveBonusStat
{
    public string stat_Type = "";
    public float stat_Value;
    public int is_ability;

    /// <summary>1 leaves it out of descriptions.</summary>
    public int ignore_des;
}
