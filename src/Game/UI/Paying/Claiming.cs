using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;

namespace Gildrun.UI;

/// <summary>The one step from a rule's answer to its error, or to the header, the reward and the badges.</summary>
public static class Claiming
{
    /// <summary>When a rule last did what the player had asked for, whether or not it gave him anything. In real time.</summary>
    internal static float SucceededAt { get; private set; } = float.MinValue;

    /// <summary>A claim that costs nothing, for a click handler; a second press does nothing until it is over.</summary>
    /// <param name="changed">Redraws the screen, before the reward shows.</param>
    public static void Start(Component screen, Func<BaseResponse> rule, Action? changed = null) =>
        new Sale(() => Price.Free, _ => rule()) { Changed = changed }.Start(screen);

    /// <summary>The same for a row that has shown its prize: it flies home from there, and no page stands before the next claim.</summary>
    public static void StartFrom(Vector2 place, Component screen, Func<BaseResponse> rule, Action? changed = null) =>
        new Sale(() => Price.Free, _ => rule()) { Changed = changed, Present = FlyFrom(place) }.Start(screen);

    /// <summary>Presents a reward that the screen has shown already.</summary>
    public static Func<BaseResponse, Task> FlyFrom(Vector2 place) =>
        answer => new RewardShower(answer.GetReward()) { disableChest = true, From = place }.ShowReward();

    /// <summary>A claim after an ad. The rule runs when the ad is over, and must refuse what is no longer due.</summary>
    public static void StartAfterAd(Component screen, string adPlace, Func<BaseResponse> rule, Action? changed = null) =>
        new Sale(() => Price.Ad(adPlace), _ => rule()) { Changed = changed }.Start(screen);

    /// <summary>For an answer without a reward: shows its error, or has the balances follow. Answers whether it was a success.</summary>
    public static bool Accept(BaseResponse answer)
    {
        if (answer.success > 0)
        {
            SucceededAt = Clock.RealTime;
            Messages.Post(GameEvent.UPDATE_MONEY);
        }
        else if (answer.error_code != ErrorCode.NONE) ErrorMgr.ShowError(answer, inGame: Shortage.IsInBattle);
        return answer.success > 0;
    }

    /// <summary>Answers whether it was a success, when the player has closed the last of its rewards.</summary>
    /// <param name="changed">Redraws the screen, before the reward shows.</param>
    /// <param name="present">Takes the place of the usual reward page.</param>
    public static async Task<bool> Show(BaseResponse answer, Action? changed = null, Func<BaseResponse, Task>? present = null)
    {
        using var promise = answer.success > 0 ? UIHeader.instance?.HoldForCoins(answer.GetReward()) : null;
        if (!Accept(answer)) return false;

        // The hub looks at its badges and doors when the hold ends.
        using var hold = SceneHome.HoldPopups();
        changed?.Invoke();
        await (present?.Invoke(answer) ?? new RewardShower(answer.GetReward()).ShowReward());
        return true;
    }

    [OnReset]
    static void Reset() => SucceededAt = float.MinValue;
}
