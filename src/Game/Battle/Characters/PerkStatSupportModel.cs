namespace Gildrun.Battle.Characters;

/// <summary>The stats that a passive perk raises, and how many levels it has.</summary>
public sealed class PerkStatSupportModel
{
    public int totalLevel = 5;
    public List<PassivePerkStat> m_Stats = [];
}
