namespace Gildrun.Data.Store.State;

/// <summary>The battles and the map that were drawn for a clan expedition.</summary>
public sealed class ClanNormalBattleMapData
{
    public string m_CacheNormalBattleList = "";
    public int m_CacheNormalBattleMap;
}
