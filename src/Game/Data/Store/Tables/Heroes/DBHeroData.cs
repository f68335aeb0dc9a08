namespace Gildrun.Data.Store.Tables.Heroes;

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
