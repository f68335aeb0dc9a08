using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The pictures that a festival brings along. A field of its row names one of the game's own, or an address.</summary>
public static class SeasonEventArt
{
    const string Money = "Images/SeasonEvent/EventTokenIc/event_";

    static SeasonEventConfigModel? Festival => SeasonEventUtils.GetSeasonEventConfigModel();

    public static Picture? Token => MoneyOf("token_", Festival?._TokenImg);

    public static Picture? Coin => MoneyOf("coin_", Festival?._CoinImg);

    public static Picture? Ground => GameUtils.LoadImage($"Images/Scenery/Festival_{Festival?._EventName}");

    /// <summary>Shows what a field names; an empty one leaves the picture as it is.</summary>
    public static void Show(SceneObject target, string? field)
    {
        if (string.IsNullOrEmpty(field)) return;

        if (GameUtils.LoadImage(field) is { } own) target.Get<Image>()?.Picture = own;
        else target.GetOrAdd<RemoteImage>().LoadImageFromURL(field, RemoteImage.SmallestPicture, inheritBorder: true);
    }

    static Picture? MoneyOf(string kind, string? field) =>
        (string.IsNullOrEmpty(field) ? null : GameUtils.LoadImage(field))
        ?? GameUtils.LoadImage($"{Money}{kind}{Festival?._TokenIc}") ?? GameUtils.LoadImage(Money + kind);
}

/// <summary>An image that wears something of the festival, and changes with it.</summary>
[Requires(typeof(Image))]
public abstract class SeasonEventWidget : Component
{
    protected override void OnEnable()
    {
        if (SeasonEventUtils.GetSeasonEventConfigModel() is not { } season) return;

        if (Own is { } own) Object.Get<Image>()?.Picture = own;
        SeasonEventArt.Show(Object, FieldOf(season));
    }

    protected virtual Picture? Own => null;

    protected abstract string? FieldOf(SeasonEventConfigModel season);
}

/// <summary>The festival's token.</summary>
public sealed class SeasonEventToken : SeasonEventWidget
{
    protected override Picture? Own => SeasonEventArt.Token;

    protected override string? FieldOf(SeasonEventConfigModel season) => season._TokenImg;
}

/// <summary>The festival's coin.</summary>
public sealed class SeasonEventCoin : SeasonEventWidget
{
    protected override Picture? Own => SeasonEventArt.Coin;

    protected override string? FieldOf(SeasonEventConfigModel season) => season._CoinImg;
}

/// <summary>The place where the festival is held. One without a place of its own is on the beach.</summary>
public sealed class SeasonEventGround : SeasonEventWidget
{
    protected override Picture? Own => SeasonEventArt.Ground;

    protected override string? FieldOf(SeasonEventConfigModel season) => null;
}

/// <summary>The bar across the middle of a screen.</summary>
public sealed class SeasonEventCenterBar : SeasonEventWidget
{
    protected override string? FieldOf(SeasonEventConfigModel season) => season._CenterBarImg;
}

/// <summary>The ground behind the lucky spin, for a festival with a token of its own.</summary>
public sealed class SeasonEventSpinBG : SeasonEventWidget
{
    protected override string? FieldOf(SeasonEventConfigModel season) => string.IsNullOrEmpty(season._TokenImg) ? null : season._SpinBG;
}

/// <summary>The sign of double tokens: the token with a seal on it, unless the festival has a picture for both.</summary>
public sealed class SeasonEventX2TokenIc : SeasonEventWidget
{
    [Child] SceneObject m_Seal = null!;

    protected override Picture? Own => SeasonEventArt.Token;

    protected override void OnEnable()
    {
        base.OnEnable();
        m_Seal.SetActive(string.IsNullOrEmpty(SeasonEventUtils.GetSeasonEventConfigModel()?._X2TokenIc));
    }

    protected override string? FieldOf(SeasonEventConfigModel season) => season._X2TokenIc;
}
