namespace Gildrun.Meta.Offers;

/// <summary>Offers endless stamina to a player who keeps running out of it.</summary>
public static class PopupBuyUnlimitedStamina
{
    public static bool CheckShouldShow(string location) => false;
}
