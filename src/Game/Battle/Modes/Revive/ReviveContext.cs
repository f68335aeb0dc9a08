namespace Gildrun.Battle.Modes;

/// <summary>Why a player who gives up may be wrong to.</summary>
public enum ReviveContext
{
    NONE,
    FIGHT_BOSS,
    NEAR_VICTORY,
}
