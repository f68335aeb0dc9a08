using Gildrun.Core;

namespace Gildrun.Meta.Home;

/// <summary>Asks before rubies are spent, and may offer an ad in their place.</summary>
public sealed class PopupConfirmRubyOrAd : ConfirmPopup<PopupConfirmRubyOrAd>
{
    [Child] Button btnFreeAd = null!;
    [Child] Label txtFreeAdLeft = null!;

    /// <summary>A copy of <paramref name="item"/> shows what the player gets.</summary>
    public static Task<Payment> ShowAsync(SceneObject? item, ConfirmItemData data) => Ask(item, data);

    public void ClickContinueWithAd() => Finish(new Payment(confirmRuby: false, confirmAd: true));

    private protected override void Fill(SceneObject? item, ConfirmItemData data)
    {
        base.Fill(item, data);
        btnFreeAd.Object.SetActive(data.showConfirmAd);
        btnFreeAd.Interactable = data.ads_left > 0;
        txtFreeAdLeft.Text = Texts.Of("DailyEvent/gold_mine_ad_count_left") + data.ads_left;
    }
}
