using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Run;

/// <summary>What everything in a battle consults: the run's flags, its actors, pause and speed.</summary>
public sealed partial class InGameManager : SingletonObject<InGameManager>
{
    /// <summary>The countdown for a player who comes back into the fight from an ad.</summary>
    public const float LookAgainSeconds = 3;

    const float SlowMotion = 0.15f;
    const float FirstPace = 0.1f;

    public bool CAN_SPAWN_ENEMY = true;

    /// <summary>The time scale outside pauses: 1, or 2 with double speed.</summary>
    public float GAME_SPEED = 1;

    /// <summary>The width that the last wave asked of the camera.</summary>
    public float CAMERA_WIDTH = 6;

    /// <summary>The game time before which no further plain damage number is shown.</summary>
    public float m_NextSpawnTime;

    /// <summary>The hero under the player's control.</summary>
    public HeroController? m_Hero;

    public HeroController? m_OpponentHero;
    public GameCameraController? m_Cam;
    public readonly List<HeroController> m_ListHeroParty = [];
    public readonly List<BasePetController> m_ListPet = [];

    InGameBase? m_CurrentGameBase;
    int m_DamInstanceID;
    Tween? m_RunUp;

    /// <summary>From the start of the mission to its end.</summary>
    public static bool IS_ON_GAME { get; set; }

    /// <summary>A battle scene is being opened.</summary>
    public static bool IS_TO_GAME { get; set; }

    public static bool IS_PAUSE { get; set; }

    /// <summary>A perk popup or the lucky wheel is open, or about to open.</summary>
    public static bool IS_SHOWING_POPUP_PERK { get; set; }

    public static bool IS_DEFENSE_FALLEN { get; set; }

    /// <summary>In this defence run the hero loses health while he stands still.</summary>
    public static bool IS_DEFENSE_IDLE_HP_LOSS { get; set; }

    public static bool IS_ENDLESS_PREPARE_TRANSITIONING { get; set; }
    public static bool IS_ENDLESS_TRANSITIONING { get; set; }

    /// <summary>The arena's round is over, or has not begun.</summary>
    public static bool IS_ENDED_PVP_ROUND { get; set; }

    /// <summary>The battle scene; null outside a battle.</summary>
    public static InGameBase? Battle => HasInstance ? getInstance().GetCurrentGameBase() : null;

    /// <summary>The hero under the player's control; null outside a battle.</summary>
    public static HeroController? Hero => HasInstance && getInstance().m_Hero is { IsDestroyed: false } hero ? hero : null;

    public static bool IsPVP() => GameDataManager.getInstance().m_GameMode == GameMode.Arena;

    public InGameBase? GetCurrentGameBase() => m_CurrentGameBase == null ? null : m_CurrentGameBase;

    /// <summary>A new id for one projectile, swing or pulse.</summary>
    public int GenDamInstanceID() => ++m_DamInstanceID;

    /// <summary>The next id is 1 again. Enemies remember the ids that hurt them, so none of an earlier battle may be left.</summary>
    public void ResetInstance() => m_DamInstanceID = 0;

    /// <summary>A new battle scene takes over from the last.</summary>
    public void Enter(InGameBase battle)
    {
        m_CurrentGameBase = battle;
        m_Cam = battle.m_CameraController;
        m_Hero = m_OpponentHero = null;
        m_ListHeroParty.Clear();
        m_ListPet.Clear();
        GAME_SPEED = 1;
        CAN_SPAWN_ENEMY = IS_TO_GAME = IS_PAUSE = IS_ON_GAME = IS_DEFENSE_FALLEN = IS_DEFENSE_IDLE_HP_LOSS = false;
        RestoreSpeed();
    }

    /// <summary>The battle's scene is gone, and with it its pause and its speed.</summary>
    public static void Leave()
    {
        IS_PAUSE = IS_ON_GAME = IS_SHOWING_POPUP_PERK = false;
        if (HasInstance) getInstance().GAME_SPEED = 1;
        Clock.Scale = 1;
    }

    public void InitHeroWeaponSkillPerk()
    {
        if (Hero is { } hero) GameDataManager.getInstance().InitWeaponPerk(hero.m_CurrentWeapon.m_NameCode);
    }

    /// <summary>The same for a duellist of either team.</summary>
    public void InitHeroWeaponSkillPerk(HeroController hero, bool getMaxLevel, bool getEvolved) =>
        GameDataManager.getInstance().InitWeaponPerk(hero, getMaxLevel, getEvolved);

    /// <summary>Adds to the perks that the run gives for nothing, and offers the next.</summary>
    public void CallInstantPerk(int number = 0)
    {
        var run = GameDataManager.getInstance();
        run.m_InstantPerkTimes += number;
        if (run.m_InstantPerkTimes > 0) run.EnqueueOrder(PopupPerkType.PerkInstant);
    }

    public static void PauseGame()
    {
        // Also a countdown towards going on must not run out behind a new popup.
        Battle?.StopResumeCountdown();
        if (IS_PAUSE) return;
        IS_PAUSE = true;
        Battle?.PauseGame();
        Clock.Scale = 0;
    }

    /// <summary>To be called while a popup holds the pause: a battle that is going on, or about to, waits until it has closed.</summary>
    public static void WaitForPopups()
    {
        if (!IS_ON_GAME) return;

        bool goesOn = !IS_PAUSE || Battle is { IsAboutToGoOn: true };
        PauseGame();
        if (goesOn) ResumeGame();
    }

    /// <summary>
    /// How long the fight waits for a player who asked for an ad then: it took his eyes off what flies at him. A token answers at once, and he
    /// has never looked away.
    /// </summary>
    public static float SecondsToLookAgain(float askedAt) => Clock.RealTime > askedAt ? LookAgainSeconds : 0;

    /// <summary>Ends the pause, after a countdown of so many real seconds. Without a pause it restores the game's speed.</summary>
    /// <remarks>While a popup that holds the pause is open, it waits for that to close.</remarks>
    public static void ResumeGame(float timeWait = 0) => PopupManager.WhenPauseIsFree(() => Resume(timeWait));

    static void Resume(float timeWait)
    {
        if (IS_PAUSE && Battle is { } battle)
        {
            battle.ResumeGame(timeWait);
            return;
        }
        IS_PAUSE = false;
        RestoreSpeed();
    }

    /// <summary>Time runs up to its speed from nearly nothing, so that a player who has looked at cards sees what comes at him.</summary>
    public static void RunUpSpeed(float seconds)
    {
        SetSpeed(FirstPace);
        getInstance().m_RunUp = Tween.Value(FirstPace, 1, seconds, ApplySpeed, Battle?.Object).Eased(Ease.InQuad).InRealTime();
    }

    public static void DoSlowMotionStart() => SetSpeed(SlowMotion);

    public static void DoSlowMotionEnd() => RestoreSpeed();

    /// <summary>Lets time run at <see cref="GAME_SPEED"/>, unless the battle is paused.</summary>
    public static void RestoreSpeed() => SetSpeed(1);

    static void SetSpeed(float share)
    {
        getInstance().m_RunUp?.Kill();
        ApplySpeed(share);
    }

    // Slow motion ends by the real clock, which may be in the middle of a pause.
    static void ApplySpeed(float share) => Clock.Scale = IS_PAUSE ? 0 : getInstance().GAME_SPEED * share;

    [OnReset]
    static void Reset()
    {
        IS_ON_GAME = IS_TO_GAME = IS_PAUSE = IS_SHOWING_POPUP_PERK = IS_DEFENSE_FALLEN = IS_DEFENSE_IDLE_HP_LOSS = false;
        IS_ENDLESS_PREPARE_TRANSITIONING = IS_ENDLESS_TRANSITIONING = IS_ENDED_PVP_ROUND = false;
    }
}
