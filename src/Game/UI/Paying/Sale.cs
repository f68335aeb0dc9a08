using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>
/// The one way from a press to a reward: ask the deal, collect the ad, the consent or the money, ask the deal again, run the rule, and
/// show its answer. It takes nothing from the player itself: the rule does.
/// </summary>
public sealed partial class Sale
{
    // By the root of their popup or scene, so that two buttons of one screen cannot both be under way.
    static readonly HashSet<SceneObject> s_Busy = [];

    readonly Func<Deal> m_Deal;
    readonly Func<PurchaseItemData?, Task<BaseResponse?>> m_Rule;

    /// <param name="deal">Asked often, so it reads what is stored and changes nothing.</param>
    /// <param name="rule">Checks, takes the price and grants. It is given the store's record when money was paid.</param>
    public Sale(Func<Deal> deal, Func<PurchaseItemData?, BaseResponse> rule)
        : this(deal, purchase => Task.FromResult<BaseResponse?>(rule(purchase))) { }

    /// <summary>For a rule that takes its time. It answers null when it has told the player of a failure itself.</summary>
    public Sale(Func<Deal> deal, Func<PurchaseItemData?, Task<BaseResponse?>> rule)
    {
        m_Deal = deal;
        m_Rule = rule;
    }

    /// <summary>
    /// What the store calls it, and the question before a high price, as a term or in plain words. That question else names the page.
    /// </summary>
    public string Name { get; init; } = "";

    /// <summary>What the log notes beside its ad.</summary>
    public Dictionary<string, object>? AdDetails { get; init; }

    /// <summary>Redraws or closes the screen when the rule has granted, before the reward shows; not if it has closed meanwhile.</summary>
    public Action? Changed { get; init; }

    /// <summary>Takes the place of the usual reward page.</summary>
    public Func<BaseResponse, Task>? Present { get; init; }

    /// <summary>Follows a success when the player has seen it all, whether or not the screen is still there.</summary>
    public Action? Done { get; init; }

    public Deal Deal => m_Deal();

    /// <summary>Whether a sale is under way in the popup or scene that this is a part of.</summary>
    public static bool IsUnderWay(Component screen) => s_Busy.Contains(RootOf(screen));

    /// <summary><see cref="Run"/>, for a click handler.</summary>
    public void Start(Component screen) => Run(screen).Forget("A sale");

    /// <summary>Answers whether the rule granted. While one sale of a popup or scene is under way, another does nothing.</summary>
    /// <param name="screen">The popup, or any part of it.</param>
    public async Task<bool> Run(Component screen)
    {
        var root = RootOf(screen);
        var appearance = new Appearance(root.Get<Canvas>() ?? screen);
        if (appearance.IsOver || !s_Busy.Add(root)) return false;

        using var hold = SceneHome.HoldPopups();
        try
        {
            if (await Settle(root) is not { } answer) return false;
            if (!await Claiming.Show(answer, appearance.IsOver ? null : Changed, Present)) return false;
        }
        finally
        {
            s_Busy.Remove(root);
        }
        Done?.Invoke();
        return true;
    }

    static SceneObject RootOf(Component screen) => screen.Object.GetInParent<Canvas>()?.Object ?? screen.Object;

    static bool Admits(Deal deal)
    {
        if (!deal.IsOpen) Toast.Show(deal.WhyNot());
        else if (deal.Missing > 0) Shortage.Show(deal);
        else return true;
        return false;
    }

    /// <summary>The rule's answer, or null when it did not come to that.</summary>
    async Task<BaseResponse?> Settle(SceneObject root)
    {
        var deal = Deal;
        var price = deal.Price;
        if (!Admits(deal)) return null;
        if (!await (Confirm?.Invoke(deal) ?? Ask(deal, root))) return null;
        if (price.Kind == PriceKind.Ad && !await QLAdUtils.ShowRewardedVideoAsync(price.Code, AdDetails)) return null;

        PurchaseItemData? purchase = null;
        if (price.Kind == PriceKind.Money)
        {
            purchase = await PopupDemoStore.PurchaseAsync(Texts.OrPlain(Name), price.Code, price.Dollars);
            if (purchase is null) return null;
        }
        if (!StillSellsAt(price)) return null;

        var answer = await m_Rule(purchase);
        if (price.Kind == PriceKind.Item && answer is { success: > 0 }) SoundConfig.getInstance().PlaySoundBuy();
        return answer;
    }

    // A day can end during an ad, and nobody is to pay a price that he has not seen.
    bool StillSellsAt(Price agreed)
    {
        var deal = Deal;
        if (deal.Price == agreed) return Admits(deal);

        Toast.Show(Texts.Of("Shop/price_changed"));
        Messages.Post(GameEvent.UPDATE_MONEY);
        return false;
    }

    [OnReset]
    static void Reset() => s_Busy.Clear();
}
