using Gildrun.Battle.Run;

namespace Gildrun.Battle.Characters.Statuses;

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
