using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The tall card of an offer: its picture, its title, its time and its worth.</summary>
public sealed class OfferCard : Component
{
    const string Figures = "Prefabs/UI/Offer/AnimOffer/Anim_";

    [Child] public SceneObject bg = null!;
    [Child] public Label txtTitle = null!;
    [Child] TimeLeft txtTimeLeft = null!;
    [Child] SceneObject m_Worth = null!;
    [Child] Label txtMultiple = null!;

    SceneObject? m_AnimOffer;

    /// <summary>Its picture by name, and the figure that stands on it if there is one. Without a picture the card is plain.</summary>
    public void ShowArt(string asset)
    {
        bg.SetActive(GameUtils.HasHomeOfferItemBG(asset));
        GameUtils.LoadHomeOfferItemBG(bg, asset);
        m_AnimOffer?.Destroy();
        m_AnimOffer = Assets.Find<Template>(Figures + asset)?.Instantiate(bg);
    }

    public void ShowWorth(DBShopItem row)
    {
        m_Worth.Show();
        txtMultiple.Text = OfferTexts.WorthOf(row);
    }

    /// <summary>An offer that has no end shows no time.</summary>
    public void CountDown(Func<double> secondsLeft, Action atZero)
    {
        txtTimeLeft.Object.SetActive(double.IsFinite(secondsLeft()));
        txtTimeLeft.Count(secondsLeft, atZero);
    }
}
