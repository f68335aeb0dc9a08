namespace Gildrun.Battle.Modes.Perks;

/// <summary>A pick of perks.</summary>
public sealed class PopupPerkLevelUp : PopupPerk<PopupPerkLevelUp>
{

}
