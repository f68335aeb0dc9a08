namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells the help and the hardship of the daily challenge before its first round.</summary>
public static class PopupDailyChallengeRule
{
    public static void ShowPopup(Action onHide) => onHide();
}
