using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>How a trap puts a status on the player.</summary>
public static class PlayerHeroAlignment
{
    /// <summary>In endless mode the whole party suffers it, elsewhere the hero in play.</summary>
    public static void Inflict(AlignmentStatus badAlignmentStatus, float time)
    {
        if (GameDataManager.getInstance().m_GameMode != GameMode.Endless)
        {
            InGameManager.Hero?.AddBuff(badAlignmentStatus, time);
            return;
        }
        foreach (var hero in InGameManager.getInstance().m_ListHeroParty) hero.AddBuff(badAlignmentStatus, time);
    }
}

/// <summary>The bad states that traps and bosses put on a hero for a while.</summary>
public enum AlignmentStatus { None, LockWeapon, LockMovement, ReverseMovement, ScarecrowTrapPoison, IceSlow, Burn, FixedDmg_75HP }
