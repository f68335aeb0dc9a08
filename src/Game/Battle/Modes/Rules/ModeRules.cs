using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>What a mode decides for itself. The battle, its state and its screens ask here, and not which mode it is.</summary>
public class ModeRules
{
    protected const string Quit = "quit";
    protected const float BriefingDelay = 1;
    const float UsualTargetHealth = 100;

    static readonly ModeRules s_Plain = new();
    static readonly Dictionary<GameMode, ModeRules> s_ByMode = Enum.GetValues<GameMode>().ToDictionary(mode => mode, Make);

    /// <summary>It plays a story world, with the scales, traps and boxes of its row.</summary>
    public virtual bool PlaysStoryWorld => false;

    /// <summary>An interrupted run can be taken up.</summary>
    public virtual bool IsResumable => true;

    /// <summary>Every perk comes at its full strength.</summary>
    public virtual bool HasFullPerks => false;

    public virtual bool AllowsEmergencyBlessings => false;

    /// <summary>The clock is set back to the full minute when a boss comes.</summary>
    public virtual bool RoundsClockAtBoss => true;

    /// <summary>The start has spent one of the day's few tries, and whoever leaves does not get it back.</summary>
    public virtual bool SpendsTry => false;

    /// <summary>What the start has cost in stamina, unless the player's has no end.</summary>
    public virtual int Stamina => 0;

    /// <summary>What it has cost in rubies.</summary>
    public virtual int Rubies => 0;

    /// <summary>Something is gathered in the run that only its end pays.</summary>
    public virtual bool HasLootAtStake => PaysLoot;

    /// <summary>A button on the field ends the run at any time and pays it out. Whoever leaves by the pause screen gets nothing.</summary>
    public virtual bool CanFinishEarly => false;

    /// <summary>The chests that the rounds so far bring. They are won when the run is, or is lost, but not when it is left.</summary>
    public virtual int ChestsAtEnd => 0;

    /// <summary>All that does not come back to whoever gives the run up, in words.</summary>
    public IReadOnlyList<string> Losses
    {
        get
        {
            List<string> losses = [];
            if (HasLootAtStake) losses.Add(Texts.Of("Ingame/loss_loot"));
            if (SpendsTry) losses.Add(Texts.Of("Ingame/loss_try"));
            if (Stamina > 0 && DBHelper.CurrentGameData.stamina.type == DBStamina.Regenerating)
                losses.Add(Texts.Of("Ingame/loss_stamina", Stamina));
            if (Rubies > 0) losses.Add(Texts.Of("Ingame/loss_rubies", Rubies));
            if (ChestsAtEnd > 0) losses.Add(Texts.Of("Ingame/loss_chests"));
            return losses;
        }
    }

    public virtual int MaxReviveCount => 1;

    public virtual float HeroAttackBonus => 0;

    public virtual bool HasFasterEnemies => false;

    public virtual bool HasStrongerEnemies => false;

    public virtual bool HasDualBosses => false;

    /// <summary>The costume of the enemies whom the level has not dressed.</summary>
    public virtual string? EnemyTheme => null;

    public virtual bool PaysLoot => true;

    /// <summary>The fallen leave gems, with which the hero gains levels. Without them there is nothing for a magnet to draw.</summary>
    public virtual bool HasGems => true;

    /// <summary>There is gold to be found on the field, in boxes and among the perks.</summary>
    public virtual bool HasGold => true;

    public virtual bool EnemiesDropGold => false;

    /// <summary>The festival's tokens are found and paid.</summary>
    public virtual bool HasTokens => false;

    /// <summary>The result offers more gold for an ad.</summary>
    public virtual bool OffersMoreGold => false;

    /// <summary>The result counts bosses, not time and gold.</summary>
    public virtual bool CountsBosses => false;

    /// <summary>A death shortly before the time is up is a reason for the revive by ad.</summary>
    public virtual bool TemptsNearEnd => false;

    /// <summary>And so is a death to a boss who is nearly beaten.</summary>
    public virtual bool TemptsAtBoss => TemptsNearEnd;

    /// <summary>The perks that the hero may pick before the first round.</summary>
    public virtual int PicksAtStart => 0;

    /// <summary>And those after each boss but the last.</summary>
    public virtual int PicksAfterBoss => 0;

    /// <summary>The bosses and the map of a raid that has been planned; null when both are drawn by lot.</summary>
    public virtual RaidPlan? RaidPlan => null;

    /// <summary>What the bosses of a wave or a raid are multiplied by here.</summary>
    public virtual RoundScale BossScale => RoundScale.None;

    /// <summary>What a defence run guards, and for what; null when there is nothing to guard.</summary>
    public virtual DefensePlan? DefensePlan(RoomModel room) => new(
        PlaysStoryWorld ? HealthScaleOfWorld() : UsualTargetHealth, room.m_DefenseFormationType, room.m_DefenseHPLossStandstill, []);

    /// <summary>How hard the run is, where the player chooses that.</summary>
    public virtual EventDifficult Difficulty => EventDifficult.Normal;

    /// <summary>The dungeons share their mode with the festival.</summary>
    public static ModeRules Dungeon { get; } = new DungeonRules();

    /// <summary>An event's own story shares its mode with the festival too, and its rules with the event's long nights.</summary>
    public static ModeRules EventWorld => Of(GameMode.EndlessEvent);

    protected static GameDataManager RunData => GameDataManager.getInstance();

    protected static GameConfigManager Tuning => GameConfigManager.getInstance();

    public static ModeRules Of(GameMode mode) => s_ByMode.GetValueOrDefault(mode, s_Plain);

    /// <summary>What the run is called on its screens; unless the mode has a name, the number and name of the chapter.</summary>
    public virtual string Title(int world) => world > 0 && LanguageUtils.FindTerm($"Home/WORLD_{world}") is { } name
        ? $"{world}. {name}"
        : $"{Texts.Of("Ingame/text_chapter")} {world}";

    /// <summary>The word over the result.</summary>
    public virtual string Outcome(bool isWin, int round) => Texts.Of(isWin ? "Ingame/victory" : "Ingame/defeat");

    /// <summary>The text that names a boss, in his warning and over his health.</summary>
    public virtual string BossTerm(BossNameCode boss) => $"Enemy/{boss}";

    /// <summary>What the result says in place of loot.</summary>
    public virtual string NoLootTerm(bool isWin) => "Ingame/no_loot";

    /// <summary>The line below the loot; empty for none.</summary>
    public virtual string HintTerm(bool isWin) => isWin ? "" : DefeatHint.Term();

    /// <summary>What the run pays gold for, beside that which was picked up.</summary>
    public virtual string PrizeTerm(bool isWin) => isWin ? "Ingame/gold_for_win" : "Ingame/gold_for_try";

    public virtual MapFile? LoadMap() => GameUtils.LoadMapStory(RunData.m_CurWorld);

    public virtual void PlayMusic() => SoundConfig.getInstance().PlayMusicInGame();

    /// <summary>Shows the run's own rules, if it has any, and then starts it.</summary>
    public virtual void Brief(InGameBase battle, Action start) => start();

    /// <summary>Gives back what the player has paid for a new run that does not begin: its map is missing, or the game was closed.</summary>
    public virtual void GiveBack() { }

    /// <summary>The battle is about to begin, or to go on after a restart.</summary>
    public virtual void OnStartMission() { }

    /// <summary>Changes the stats with which a hero enters.</summary>
    public virtual void ScaleHero(HeroModel hero) { }

    public virtual bool HasHandicap(DailyChallengeDisadvantage handicap) => false;

    /// <summary>What an enemy leaves where it dies, unless the level says.</summary>
    public virtual DamEffectModel? DeathEffect(ZombieModel kind) => kind.m_DefaultAOEOnDeath ? kind.m_AOEOnDeath : null;

    /// <summary>The share of the run that is behind the hero.</summary>
    public virtual float Progress(InGameBase battle) => Share(battle.m_Timer, battle.m_TotalMapTime);

    /// <summary>Counts a finished run toward the quests that ask for this mode.</summary>
    public virtual void RecordRun(bool isWin) { }

    /// <summary>What the run pays.</summary>
    public virtual OfferData RewardOf(InGameBase battle, bool isWin, int world) => RunReward.Of(RunData, isWin, world);

    /// <summary>Adds to what was gathered in the run.</summary>
    public virtual void AddPrize(OfferData reward, int world, bool isWin) { }

    /// <summary>Hands a finished run to the economy; null when there is nothing to tell it.</summary>
    public virtual BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        reward.CountItems() > 0 ? OfflineLogic.FinishWorld(isWin, battle.m_CurMission, battle.m_Timer, reward) : null;

    /// <summary>After the result of a defeat.</summary>
    public virtual void OnLost() { }

    /// <summary>The player has walked out.</summary>
    public virtual void LogQuit() { }

    /// <summary>Where the player arrives after a battle, whether he has finished it or left it.</summary>
    public virtual void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, "");

    protected static float Share(float done, float whole) => whole > 0 ? Maths.Clamp01(done / whole) : 0;

    protected static float ShareOfRounds(InGameBase battle) =>
        Share(battle.m_MissionController.currentRound, battle.m_MissionController.RoundCount);

    static float HealthScaleOfWorld() =>
        DBHelper.GetWorldByIndex(RunData.m_CurWorld)?.data is { defense_hp_scale: > 0 and var scale } ? scale : 1;

    protected static void LogDailyEventQuit(int starts, int most) =>
        DailyEventUtils.LogTrackEndDailyEvent(RunData.m_GameMode, $"{RunData.m_DailyRunType}", starts, most, starts, Quit);

    static ModeRules Make(GameMode mode) => mode switch
    {
        GameMode.StoryMode => new StoryRules(),
        GameMode.Challenge => new ChallengeRules(),
        GameMode.DailyChallenge => new DailyChallengeRules(),
        GameMode.GoldRush => new GoldRushRules(),
        GameMode.TrialMode => new TrialRules(),
        GameMode.Event => new EventRules(),
        GameMode.EndlessEvent => new EventWorldRules(),
        GameMode.BossRaid => new BossRaidRules(),
        GameMode.Endless => new EndlessRules(),
        GameMode.Arena => new ArenaRules(),
        GameMode.ClanBattle_Normal => new ClanRules(),
        GameMode.ClanBattle_Boss => new ClanBossRules(),
        _ => s_Plain,
    };
}
