namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells the hardships of a challenge before its first round.</summary>
public static class PopupChallengeRule
{
    public static void Show(Action onHide) => onHide();
}
