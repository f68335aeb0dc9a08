namespace Gildrun.Battle.Characters.Gear;

/// <summary>One stat of a piece of gear, as it is at the first level.</summary>
public sealed record GearStatSupport(BaseStat m_SupportType, float m_SupportValue);
