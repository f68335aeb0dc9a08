namespace Gildrun.Data;

/// <summary>What this device knows of the player's clan.</summary>
public sealed class PlayerClanData
{
    public int clan_season;
    public int is_joined_clan;
    public int clan_level;
    public int request_count;

    /// <summary>0: member; 1: leader; 2: deputy.</summary>
    public int clan_role;

    public int clan_request_type;

    public List<ClanNormalBattleMapData> normal_battle_map_data = [];
    public Dictionary<string, int> clan_shop_buy = [];

    /// <summary>Wares of the clan shop for whose coins the server has been asked, each with the request's id, until they are granted.</summary>
    public Dictionary<string, string> sent_purchases = [];

    /// <summary>Gifts that the player has asked for and the server has not settled yet.</summary>
    public List<AskedClanGift> asked_gifts = [];

    /// <summary>Gear that has left the bag for the clan's chat, until the server is heard to have it.</summary>
    public List<OfferedClanGift> offered_gifts = [];

    /// <summary>Expedition chests whose claim was sent, until its reward is paid.</summary>
    public List<SentChestClaim> sent_chest_claims = [];

    public Dictionary<string, int> GetClanShopBuy() => clan_shop_buy;

    public void ResetClanShopBuy() => clan_shop_buy.Clear();

    public void ResetNormalBattleData() => normal_battle_map_data.Clear();
}

/// <summary>A piece of gear from the clan's chat that the player has reached for.</summary>
public sealed class AskedClanGift
{
    public int message_id;
    public string name_code = "";
    public int rarity;
    public int level;
}

/// <summary>A piece of the player's gear that he gives to his clan.</summary>
public sealed class OfferedClanGift
{
    public int clan_id;
    public string item_id = "";
    public string name_code = "";
    public int rarity;
    public int level;
}

/// <summary>A chest of an expedition that the server has been asked to mark as taken.</summary>
public sealed class SentChestClaim
{
    public int season;

    /// <summary>A <see cref="ClanBattleRewardType"/> by name.</summary>
    public string type = "";

    public int chest;
}

/// <summary>The battles and the map that were drawn for a clan expedition.</summary>
public sealed class ClanNormalBattleMapData
{
    public string m_CacheNormalBattleList = "";
    public int m_CacheNormalBattleMap;
}
