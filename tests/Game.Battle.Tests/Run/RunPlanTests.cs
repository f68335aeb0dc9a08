using System.Reflection;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class RunPlanTests : GuestTest
{
    static RunPlan Plain => RunPlan.Plain(world: 1);

    [Fact]
    public void NothingOfTheLastRunReachesTheNext()
    {
        var used = new GameDataManager();
        used.Begin(Plain with
        {
            Mode = GameMode.Event,
            Play = PlayType.Defense,
            World = 9,
            WorldScale = 7,
            GoldScale = 8,
            PerkScale = 9,
            Difficulty = EventDifficult.Hard,
            Event = "Tidefest",
            ClanBoost = 0.5f,
            StartedBy = DailyEventRunType.Ad,
            HiredHero = "Ninja",
            Trial = new(),
            Challenge = new(),
            Advantage = DailyChallengeAdvantage.ATKUp,
            Disadvantage = DailyChallengeDisadvantage.Blackout,
            Rival = new(),
            BannedPerks = [PerkType.Axe],
            PerkLimit = 2,
            TriedLevel = new("Tried", "{}"),
            Expedition = new() { Clan = 1, Stage = 2, Fight = 3, Isle = "Isle1", Lives = 4, Seconds = 5, Buff = 6 },
        });
        used.m_EnemyMoveFaster = used.m_StrongerEnemies = used.m_DualBosses = true;
        (used.m_BossRaidList, used.m_ChosenRoundNumEndless, used.m_DefenseAddRadius) = ("act1_golem1", 3, 2);
        used.Begin(Plain);

        var fresh = new GameDataManager();
        fresh.Begin(Plain);
        Assert.Equal(StateOf(fresh), StateOf(used));
    }

    static List<string> StateOf(GameDataManager run) => typeof(GameDataManager)
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(field => field.FieldType.IsValueType || field.FieldType == typeof(string) || field.GetValue(run) is null or List<PerkType>)
        .Select(field => $"{field.Name}: {Json.Write(field.GetValue(run))}")
        .ToList();
}
