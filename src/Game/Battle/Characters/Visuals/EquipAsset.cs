namespace Gildrun.Battle.Characters.Visuals;

/// <summary>A picture of gear, and the slot of a figure that shows it.</summary>
public sealed record EquipAsset(string m_SlotName, Picture? m_Sprite);
