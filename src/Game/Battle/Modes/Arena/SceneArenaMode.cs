using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A match of the arena: the player's hero and that of another player fight by themselves, and whoever wins two rounds wins.</summary>
public sealed partial class SceneArenaMode : RunScene
{
    /// <summary>The rival's hero, once for each round.</summary>
    public readonly List<HeroController> m_ListOpponentsParty = [];

    public readonly List<BasePetController> m_EnemyPet = [];

    /// <summary>All that each side was given in this match.</summary>
    public readonly List<PerkModel> player_perk = [], enemy_perk = [];

    [Child] public ArenaGameUI m_ArenaGameUI = null!;
    [Child] Group m_TransitionCanvas = null!;
    [Child] Label m_TransitionScore = null!;
    [Child] SceneObject m_PlayerSpawn = null!;
    [Child] SceneObject m_EnemySpawn = null!;
    [Child] DuelCamera m_View = null!;

    /// <summary>The rounds that each side has won: A is the player's.</summary>
    public int score_team_A { get; private set; }

    /// <inheritdoc cref="score_team_A"/>
    public int score_Team_B { get; private set; }

    /// <summary>Banner, choice, countdown and curtain hold the battle themselves; whatever closes over them does not set it going.</summary>
    public bool IsBetweenFights { get; private set; } = true;

    protected override bool ClockRuns => base.ClockRuns && !InGameManager.IS_ENDED_PVP_ROUND;

    static HeroController Opponent =>
        Manager.m_OpponentHero ?? throw new InvalidOperationException("The duel has no opponent");

    MissionArenaController Mission => (MissionArenaController)m_MissionController;

    /// <summary>Fights the rival whom the caller has chosen, in <see cref="GameDataManager.m_ArenaOpponentData"/>.</summary>
    public static void Open(bool fromTut = false) => OpenScene(SceneConfig.SCENE_ARENA, fromTut);
}
