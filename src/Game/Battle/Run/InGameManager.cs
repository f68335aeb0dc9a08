using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

/// <summary>What everything in a battle consults: the run's flags, its actors, pause and speed.</summary>
public sealed partial class InGameManager : SingletonObject<InGameManager>
{
    public bool CAN_SPAWN_ENEMY = true;

    /// <summary>The time scale outside pauses: 1, or 2 with double speed.</summary>
    public float GAME_SPEED = 1;

    public HeroController? m_Hero;
    public GameCameraController? m_Cam;

    int m_DamInstanceID;

    /// <summary>From the start of the mission to its end.</summary>
    public static bool IS_ON_GAME { get; set; }

    /// <summary>A battle scene is being opened.</summary>
    public static bool IS_TO_GAME { get; set; }

    public static bool IS_PAUSE { get; set; }

    /// <summary>A perk popup or the lucky wheel is open, or about to open.</summary>
    public static bool IS_SHOWING_POPUP_PERK { get; set; }

    /// <summary>A new id for one projectile, swing or pulse.</summary>
    public int GenDamInstanceID() => ++m_DamInstanceID;

    [OnReset]
    static void Reset() => IS_ON_GAME = IS_TO_GAME = IS_PAUSE = IS_SHOWING_POPUP_PERK = false;
}
