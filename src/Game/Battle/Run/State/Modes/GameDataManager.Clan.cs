using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The battles of a clan's expedition, and the boost that a clan gives in all others.
public sealed partial class GameDataManager
{
    public int m_ClanID, m_ClanBossBattleNum, m_ClanBossSlayer_Lives;
    public int m_ClanNormalBattleStage = 1;

    /// <summary>The seconds for the great boss; 0 leaves it to his level.</summary>
    public float m_ClanBossSlayer_TimeFightOverride;

    public string m_ClanBossSlayerMapName = "";
    public float m_ClanStatBoostRatio, m_ClanBattleStatBuffRatio;

    /// <summary>By how much the clan makes the player's heroes stronger: in a battle as it began, elsewhere as the clan is now.</summary>
    public float ClanBoost =>
        InGameManager.Battle is null ? DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost) : m_ClanStatBoostRatio;
}
