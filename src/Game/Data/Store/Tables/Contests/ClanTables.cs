namespace Gildrun.Data;

/// <summary>A clan level, reached at <see cref="low"/> clan EXP and left at <see cref="high"/>.</summary>
[RefreshedAs("clan_level")]
public sealed class DBClanLevel : ConfigRow
{
    public int level;
    public int xp;
    public int low;
    public int high;
    public string clan_frame = "";
    public DBClanLevelData data = new();
}

/// <summary>What a clan level adds to the privileges of the levels below.</summary>
public sealed class DBClanLevelData
{
    public List<ClanLevelPrivilege> privileges = [];
}

/// <summary>One privilege of a clan level.</summary>
public sealed class ClanLevelPrivilege
{
    public string stat_type = "";
    public float stat_value;
}

/// <summary>What a clan's level can grant its members.</summary>
public enum ClanPrivilege
{
    None, FirstQuickPatrolStaminaReduce, FirstQuickPatrolStaminaReduce_Percent, AdditionalQuickPatrol, StatBoost,
}

/// <summary>Something sold for clan tokens.</summary>
[RefreshedAs("clan_shop_item")]
public sealed class DBClanShopItem : TokenShopRow;
