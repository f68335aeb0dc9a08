using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

/// <summary>The script of every battle scene: it owns the hero, all that is on the field, the clock and the end of the run.</summary>
public abstract partial class InGameBase : MyScene
{
    [Child] public MainGameUI mainGameUI = null!;
    [Child] public GameCameraController m_CameraController = null!;
    [Child] public HeroControlEventHandler m_HeroControlEventHandler = null!;
    [Child] public UIBossWarning m_UIBossWarning = null!;

    public readonly HashSet<EnemyController> m_ListEnemies = [];
    public readonly List<E_BulletController> m_ListEnemyBullet = [];
    public readonly HashSet<ItemDropController> m_ListItemDrops = [];
    public readonly HashSet<TrapController> m_ListTraps = [];
    public readonly List<HeroForcedIllusionController> m_ListForcedIllusion = [];

    /// <summary>The corners of the map, on the axes that have walls.</summary>
    public Vector2 minWallPos, maxWallPos;

    /// <summary>How many EXP drops lie on the map, and what they are worth.</summary>
    public int m_ExpDropCount;
    public float m_EXPValueDropped;

    public bool m_IsFightingBoss;

    /// <summary>A designer's run: it never resumes a saved one, and offers double speed.</summary>
    public bool IS_TEST_MAP;

    public HeroController m_Hero { get; protected set; } = null!;
    public MissionStoryModeController m_MissionController { get; protected set; } = null!;
    public RoomModel m_CurMission { get; protected set; } = new();
    public int m_KilledEnemies => RunData.m_KilledEnemiesTotal;

    /// <summary>The mission has been set going; its rounds may still wait for a popup.</summary>
    public bool m_IsStartMission { get; protected set; }

    /// <summary>The rounds are running. Only then is a run worth saving.</summary>
    public bool MISSION_STARTED { get; protected set; }

    public bool IS_ON_TUTORIAL { get; protected set; }

    /// <summary>The hero lies dead, and a revive is still to be decided.</summary>
    public bool IS_WAIT_REVIVE { get; protected set; }

    /// <summary>The run is won or lost; nothing changes that any more.</summary>
    public bool IS_ENDED_GAME { get; protected set; }

    /// <summary>This run goes on from a saved one.</summary>
    public bool playContinue { get; protected set; }

    protected static GameDataManager RunData => GameDataManager.getInstance();
    protected static InGameManager Manager => InGameManager.getInstance();
}
