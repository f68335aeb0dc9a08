using Gildrun.Battle.Bosses;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>One boss alone, where it is first met: as strong as it is there, against a hero with the perks of that minute.</summary>
public sealed class BossPlay : BattlePlay
{
    /// <summary>About what level-ups and chests bring the bot.</summary>
    const float PerksPerMinute = 5.5f;
    const int PerksPerChest = 5, GreatBossLives = 3;

    protected override string Kind => "boss:CODE";
    protected override string Purpose => "one boss, where it is first met";

    protected override int? UsualReach => Debut.World;

    BossDebut Debut => field ??=
        new Pick(Arguments.Word(1)!.Split(':').ElementAtOrDefault(1) ?? "").Among(BossDebut.All(), debut => $"{debut.Boss}", "boss");

    protected override Task Launch()
    {
        RunData.Begin(SceneHome.PlanOf(GameMode.StoryMode, DBHelper.GetWorldByIndex(Debut.World)!) with { TriedLevel = Debut.Level });
        SceneStoryMode.Open();
        return Task.CompletedTask;
    }

    protected override void OnRoundsStarted(InGameBase battle)
    {
        var mission = battle.m_MissionController;
        int seconds = mission.m_ListRoundEnemy.Take(Debut.Round + 1).Sum(round => round.m_ZoneData.Seconds);
        mission.StopMission();
        battle.ForceKillAllMob();
        battle.ClearAllMapItems();
        if (!Arguments.Has("perks") && !Arguments.Has("still")) GivePerks((int)(seconds / 60f * PerksPerMinute));

        mission.PreStartLevel(Debut.Round);
        RunData.SetRoundStatScale(Debut.Round);
        battle.SetTimer(seconds - EnemyWaveController.WarningSeconds);
        LastRound(battle).ActiveRound(onlySpawnBoss: true);
        MeetBoss(battle).Forget("Meeting the boss");
    }

    static void GivePerks(int count)
    {
        for (int i = 0; i < count; i++)
        {
            bool isChest = i % PerksPerChest == PerksPerChest - 1;
            var offered = isChest ? GameDataManager.GetPerkForLuckyWheel() : GameDataManager.GetRandomPerkForLevelUp();
            if (offered.MaxBy(Bot.Liking) is { } perk) RunData.AddPerk(perk);
        }
    }

    async Task MeetBoss(InGameBase battle)
    {
        await Later.Until(() => battle.m_Bosses.Count > 0);

        // Whoever only wants to watch the boss must not kill it.
        if (Arguments.Has("still"))
        {
            battle.StopHeroSkill();
            BattlePets.Dismiss();
        }
        if (battle.m_Bosses[0] is SuperBossController boss) SeatGreatBoss(battle, boss);
    }

    /// <summary>Puts it where its isle wants it, and gives it its lives with a full bar for each.</summary>
    void SeatGreatBoss(InGameBase battle, SuperBossController boss)
    {
        if (BossSlayerSettings.Of(Debut.Level.Text) is { } settings) boss.Position = settings.BossPlace;
        boss.m_IsSurvival = true;
        boss.m_Lives = GreatBossLives;
        IngameNotificationCenter.DefaultCenter.AddObserver(NotificationKey.OnRefillHPBar, _ => battle.RefreshHPBoss());
    }

    /// <summary>Puts a round with nothing but the boss in place of its own and of all later ones.</summary>
    EnemyRoundController LastRound(InGameBase battle)
    {
        var mission = battle.m_MissionController;
        var rounds = mission.m_ListRoundEnemy;
        var wave = rounds[Debut.Round].m_ZoneData.m_BossWaveData;
        wave.m_ListSubwaveData = [new() { m_ListGroupData = [EnemyGroupModel.OfBoss(Debut.Boss)] }];

        var last = new SceneObject("Round of the boss", mission.Object).Add<EnemyRoundController>();
        last.GenEnemiesByWaves(new() { m_BossWaveData = wave }, mission.m_MapController);
        last.m_OnFinish = () => battle.DoRoomComplete(MissionStoryModeController.VictoryDelay);
        rounds.RemoveRange(Debut.Round, rounds.Count - Debut.Round);
        rounds.Add(last);
        return last;
    }
}
