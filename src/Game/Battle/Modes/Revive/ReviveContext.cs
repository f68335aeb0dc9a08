namespace Gildrun.Battle.Modes.Revive;

/// <summary>Why a player who gives up may be wrong to.</summary>
public enum ReviveContext
{
    NONE,
    FIGHT_BOSS,
    NEAR_VICTORY,
}
