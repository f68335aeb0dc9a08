using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>The one button for every price. It follows its deal by itself, and a press runs its sale.</summary>
[Requires(typeof(Button))]
public sealed class PriceButton : Component
{
    const float Inset = 14, Gap = 8;

    static readonly Color s_TooDear = MyUtils.ParseColor("#ff7a7a");

    [Child] Label m_Verb = null!;
    [Child] Label m_Price = null!;
    [Child] TimeLeft m_Wait = null!;

    Func<Deal>? m_Deal;

    /// <summary>What stands for an ad as a price: its sign, or that of the player's token which spares him the ad.</summary>
    public static Picture? AdIcon =>
        GameUtils.LoadImage(QLAdUtils.CheckCanUseSkipAdsToken() ? "Images/UI/icon_skip_ads_token" : "Images/UI/icon_watch");

    /// <summary>Told of the deal whenever the button has drawn it.</summary>
    public event Action<Deal>? Drawn;

    /// <summary>A word before the price, such as "Common/claim"; it stands alone where there is no amount.</summary>
    public string Verb { get; set; } = "";

    /// <summary>What it reads when none is left.</summary>
    public string SoldOut { get; set; } = "Common/sold_out";

    /// <summary>Its colour while it sells, where that of the price would mislead: a play is begun, a gift is taken. An ad keeps its own.</summary>
    public string? OpenLook { get; set; }

    /// <summary>Other words for some deals, such as "2/1" for keys; null leaves the usual ones.</summary>
    public Func<Deal, string?>? Wording { get; set; }

    /// <summary>What it shows; null before it has been given anything.</summary>
    public Deal? Deal => m_Deal?.Invoke();

    public Button Button => field ??= Object.GetOrAdd<Button>();

    /// <summary>The colour of a button with that price; an ad's is grey while none is ready and no token pays.</summary>
    public static string LookOf(Price price) => price.Kind switch
    {
        PriceKind.Item => "claim",
        PriceKind.Ad => QLAdUtils.CheckCanUseSkipAdsToken() || AdMediationMgr.IsRewardedVideoReady() ? "special" : "off",
        _ => "go",
    };

    /// <summary>Replaces what it sold before, so a reused cell may call it again.</summary>
    public void Sell(Sale sale)
    {
        Button.Click = () => Buy(sale).Forget("A sale");
        Show(() => sale.Deal);
    }

    /// <summary>Only shows a deal, for a button with a click handler of its own.</summary>
    public void Show(Func<Deal> deal)
    {
        m_Deal = deal;
        Refresh();
    }

    /// <summary>For a change that no balance and no ad tells of, such as another amount.</summary>
    public void Refresh()
    {
        if (m_Deal is null) return;

        var deal = m_Deal();
        bool waits = deal is { Wait: > 0, IsSoldOut: false };
        var price = QLAdUtils.TakesToken && deal.Price.Kind == PriceKind.Ad ? Price.Of(RewardType.skip_ads_token, 1) : deal.Price;
        var (icon, words) = deal.IsSoldOut ? (null, Texts.OrPlain(SoldOut)) : Face(price);
        Button.Costs = deal.IsOpen ? deal.Price.Toll : Toll.None;
        string? ownLook = deal.Price.Kind == PriceKind.Ad ? null : OpenLook;
        Button.Look = deal.IsOpen ? ownLook ?? LookOf(deal.Price) : "off";
        m_Verb.Term = Verb;
        m_Verb.SetActive(Verb != "" && HasAmount(price) && !waits && !deal.IsSoldOut);
        m_Price.SetActive(!waits);
        m_Price.Icon = icon;
        m_Price.Text = Wording?.Invoke(deal) ?? words;
        m_Price.Color = deal.IsOpen && deal.Missing > 0 ? s_TooDear : Color.White;
        m_Wait.SetActive(waits);
        if (waits) m_Wait.Count(() => m_Deal().Wait, Refresh);
        ShareRoom();
        Drawn?.Invoke(deal);
    }

    protected override void OnCreate()
    {
        foreach (var label in new[] { m_Verb, m_Price, m_Wait.Label }) label.Lettering = $"button-{Button.Shape}";
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, Refresh);
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, Refresh);
        Refresh();
    }

    protected override void OnStart()
    {
        AdMediationMgr.CheckReloadRewardVideo();
        ShareRoom();
    }

    protected override void OnDisable() => Messages.Remove(this);

    static bool HasAmount(Price price) => price.Kind is PriceKind.Item or PriceKind.Money;

    (Picture? Icon, string Words) Face(Price price) => price.Kind switch
    {
        PriceKind.Item => (RewardLook.Of(price.ToReward()).Icon, AbbrevationUtils.AbbreviateNumber(price.Amount)),
        PriceKind.Money => (null, PopupDemoStore.PriceText(price.Dollars)),
        PriceKind.Ad => (AdIcon, FreeWords()),
        _ => (null, FreeWords()),
    };

    string FreeWords() => Texts.OrPlain(Verb == "" ? "Common/free" : Verb);

    // Where both are too long, the verb gets a little more than half.
    void ShareRoom()
    {
        float room = Math.Max(1, Button.Rect.Width - 2 * Inset);
        m_Verb.Room = Math.Max(room * 0.55f, room - Gap - m_Price.Measure().X);
        m_Price.Room = m_Verb.Object.ActiveSelf ? Math.Max(1, room - Gap - Math.Min(m_Verb.Room, m_Verb.Measure().X)) : room;
        m_Wait.Label.Room = room;
    }

    async Task Buy(Sale sale)
    {
        await sale.Run(this);
        if (IsLive) Refresh();
    }
}
