/*
 * Holds the run's state in one shared instance, which a reset replaces whole, so that its fields
 * start again from their defaults. Fetch it through getInstance each time, since a kept reference
 * would still point to the old run.
 */
using Gildrun.Battle.Characters;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.Battle.Run;

/// <summary>The state of the current run.</summary>
public sealed partial class GameDataManager
{
    static GameDataManager s_Instance = new();

    public GameMode m_GameMode;
    public PlayType m_GameplayType;
    public EventDifficult m_EventDifficult;
    public DailyEventRunType m_DailyRunType;
    public int m_CurWorld;
    public int m_ClanBossBattleNum;
    public List<PerkModel> m_ListPerks = [];

    public static GameDataManager getInstance() => s_Instance;

    [OnReset]
    static void Reset() => s_Instance = new GameDataManager();
}
