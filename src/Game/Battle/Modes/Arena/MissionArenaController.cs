using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Modes;

/// <summary>The ground of a duel, drawn from the level's pool and fenced. It counts the rounds, and the scene fights them.</summary>
public sealed class MissionArenaController : MissionStoryModeController
{
    public int max_round = 3;

    public MapPartType[] m_MapPool { get; private set; } = [];

    public override int RoundCount => max_round;

    public override bool ExtractMapData()
    {
        m_MapPool = [.. PoolOf(m_RoomModel.m_EnemyData).Where(map => map != MapPartType.None)];
        return m_MapPool.Length > 0 && m_RoomModel.ParseData(m_RoomModel.m_EnemyData) && GenerateMap(Dice.Pick(m_MapPool));
    }

    public override void InitRoom()
    {
        m_MapController.m_CreateBoxes = m_MapController.m_CreateTrap = false;

        // The battle stands still at once, and a puff would hang over it.
        m_MapController.PropPoof = null;
        BossFight.RaiseFence(m_MapController, Vector2.Zero);
    }

    public override void StartLevel(int roundStart)
    {
        RunData.m_BossRaidMap = m_MapController.m_MapPartType;
        PreStartLevel(0);
    }

    public override void StopMission() { }

    /// <summary>A round has been won by one side: on to the next, if there is one.</summary>
    public void FinishRound() => OnRoundFinish();

    protected override void OnRoundFinish()
    {
        if (Battle is { IS_ENDED_GAME: false } && !IsLastRound) PreStartLevel(currentRound + 1);
    }

    static MapPartType[] PoolOf(string? level) => Json.Read<Level>(level)?.mission?.m_MapPool ?? [];

    sealed record Level(Mission? mission);

    sealed record Mission(MapPartType[]? m_MapPool);
}
