namespace Gildrun.Battle.Modes.Perks;

/// <summary>A pick of perks.</summary>
public sealed class PopupPerkStart : PopupPerk<PopupPerkStart>
{

}
