namespace Gildrun.Battle.Characters;

/// <summary>One stat of a passive perk, with its value at each level.</summary>
public sealed class PassivePerkStat
{
    public PerkStatSupport m_SupportType;
    public List<float> m_ListSupportValue = [];
}
