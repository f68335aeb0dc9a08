using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>A fresh guest in a running story battle, past the tutorial and the briefing.</summary>
public abstract class BattleTest : PointerTest
{
    /// <param name="waves">Without them the field is empty of enemies, boxes and drops, for the test to fill.</param>
    protected BattleTest(bool waves = false)
    {
        UserData.SaveIsFinishTut(true);
        Begin(waves);
    }

    protected static InGameBase Scene => InGameManager.Battle ?? throw new InvalidOperationException("No battle is open");
    protected static HeroController Hero => Scene.m_Hero;
    protected static float Health => Hero.m_HeroDataCurrent.m_HP;

    /// <summary>The enemies' bullets that are in the air.</summary>
    protected static List<E_BulletController> Bullets => [.. SceneObject.FindAll<E_BulletController>().Where(bullet => bullet.IS_ALIVE)];

    /// <summary>A hit with an id of its own, so that an enemy takes it.</summary>
    protected static DamModel Hit(float dam) => new() { m_Dam = dam, m_InstanceID = InGameManager.getInstance().GenDamInstanceID() };

    /// <summary>Opens the story scene, also anew or for a saved run, and plays until its rounds run.</summary>
    protected void Begin(bool waves = true)
    {
        var last = InGameManager.Battle;
        if (last is not null) RunData.ClearMissionData();
        if (RunData.m_GameMode == GameMode.StoryMode && !GameDataManager.IsSavedMission()) PlanStory();
        SceneStoryMode.Open();
        AwaitRounds(last, waves);
    }

    /// <summary>Leaves this battle for one in another story world.</summary>
    protected void EnterWorld(int world, bool waves = false)
    {
        var last = Scene;
        UserData.SetBestWorld(world);
        RunData.ClearMissionData();
        SceneHome.StartMissionStoryMode(DBHelper.GetWorldByIndex(world)!);
        AwaitRounds(last, waves);
    }

    /// <summary>Leaves this battle for one of another mode, which the run has been set up for.</summary>
    protected void Enter(Action open)
    {
        var last = Scene;
        RunData.ClearMissionData();
        open();
        AwaitRounds(last, waves: true);
    }

    /// <summary>Starts the game again after its end, and takes up the run that it saved.</summary>
    protected void ResumeFromSplash()
    {
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || PressOn(), 60);

        static bool PressOn()
        {
            Controls.Tap(Key.Enter);
            return false;
        }
    }

    void AwaitRounds(InGameBase? last, bool waves)
    {
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } now && !ReferenceEquals(now, last) || SkipBriefing());
        if (!waves) EmptyField();
    }

    /// <summary>Plays until the condition holds, taking the first card of every choice and spinning every wheel.</summary>
    protected void PlayChoosingPerks(Func<bool> condition, float mostSeconds = 10) =>
        PlayUntil(() => condition() || ChoosePerk(), mostSeconds);

    /// <summary>Puts an enemy on the field that goes for the hero. Without a health it has that of its table row.</summary>
    protected static EnemyController Place(EnemyNameCode kind, Vector2 at, float? health = null) =>
        Place(GamePrefabManager.getInstance().GetPrefabEnemy(kind, BossNameCode.None), GameDataManager.GetEnemyData(kind), at, health);

    protected static EnemyController Place(BossNameCode kind, Vector2 at, float? health = null) =>
        Place(GamePrefabManager.getInstance().GetPrefabEnemy(EnemyNameCode.None, kind), GameDataManager.GetBossData(kind), at, health);

    /// <summary>The hero stops shooting, so that only the test hurts enemies.</summary>
    protected static void Disarm() => Hero.m_SkillsController.Disarm();

    protected static void KillHero()
    {
        Hero.m_HeroDataCurrent.m_HP = 0;
        Hero.DoDie();
    }

    /// <summary>What the event log was last told under a name, once it listens to that.</summary>
    protected static Dictionary<string, object> LastEvent(string name)
    {
        EventJournal.Flush();
        string line = File.ReadLines(Path.Combine(Folders.Data, EventJournal.FileName)).Last(line => line.Contains($"\"{name}\","));
        return Json.Read<LogLine>(line)?.data ?? [];
    }

    static EnemyController Place(Template? template, ZombieModel? row, Vector2 at, float? health)
    {
        Assert.NotNull(row);
        var enemy = TrashMan.spawn<EnemyController>(template, at);
        Assert.NotNull(enemy);

        // The hero loses whole points, and a test reckons with the blow as it stands.
        enemy.SetCalcStat(health ?? row.m_HP, MathF.Round(row.m_DamShot), MathF.Round(row.m_DamMelee), row.m_MoveSpeed);
        enemy.ResetData();
        InGameManager.ChangeTargetAttack(enemy);
        enemy.DoAppear(0);
        enemy.DoActive();
        return enemy;
    }

    protected static bool SkipBriefing()
    {
        if (PopupNewPerks.IsOpen) PopupNewPerks.getInstance().Hide();
        else if (PopupMissionObjective.IsOpen) PopupMissionObjective.getInstance().Hide();
        PopupChallengeRule.instance?.Hide();
        PopupDailyChallengeRule.instance?.Hide();
        return false;
    }

    static bool ChoosePerk()
    {
        if (PopupPerkLevelUp.instance is { CanChoose: true } choice) choice.Cards.First().OnClickPerk();
        else if (PopupPerkInstant.instance is { CanChoose: true } gift) gift.Cards.First().OnClickPerk();
        else if (PopupLuckyWheel.IsOpen)
            PopupLuckyWheel.getInstance().Object.GetAllInChildren<Button>().Find(way => way is { Main: true, IsUsable: true })?.Press();
        return false;
    }

    static void EmptyField()
    {
        Scene.DoStopStageProgress();
        var map = Scene.m_MissionController.m_MapController;
        map.m_CreateBoxes = map.m_CreateTrap = false;
        foreach (var enemy in SceneObject.FindAll<EnemyController>()) TrashMan.despawn(enemy.Object);
        Scene.m_ListEnemies.Clear();
        Scene.ClearAllMapItems();
    }

    sealed record LogLine(Dictionary<string, object> data);
}
