namespace Gildrun.Meta.Home;

/// <summary>A few rubies after an ad that paid nothing.</summary>
public static class PopupInterRewards
{
    public static bool CanShow() => false;

    public static void ShowReward(string place, Action<bool>? onFinish) => onFinish?.Invoke(true);
}
