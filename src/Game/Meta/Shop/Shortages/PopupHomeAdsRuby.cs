/*
 * Works out the ruby reward from the player's level when the popup opens, and hands that same
 * number to the claim, so what is shown is what is asked for once the ad is paid.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A few rubies for an ad, more with each level.</summary>
public sealed class PopupHomeAdsRuby : SingletonPopup<PopupHomeAdsRuby>
{
    [Child] Label txtRuby = null!;
    [Child] PriceButton m_BtnWatch = null!;
    [Child] Label m_Words = null!;

    public override void Show()
    {
        base.Show();
        int level = DBHelper.CurrentGameData.level;
        // By the formula given here, level 12 gives 120; the cast cuts off any fraction.
        int rubyCanClaim = (int)MyUtils.ParseConfigFunc("home_ads_ruby", "player_level*10", "player_level").Invoke(level);
        txtRuby.Text = $"×{rubyCanClaim}";
        m_Words.Term = QLAdUtils.TakesToken ? "Shop/token_for_ad" : "Home/home_ads_ruby_desc";
        m_BtnWatch.Sell(new Sale(() => Price.Ad("home_ads"), _ => Claim(rubyCanClaim)) { Changed = RemovePopup });
        QLGameLog.LogEvent(QLGameLogCode.show_home_ads_ruby);
    }

    WatchAdsRubyResponse Claim(int rubies)
    {
        QLGameLog.LogEvent(QLGameLogCode.watch_home_ads_ruby);
        var answer = OfflineLogic.WatchAdsRuby(rubies);
        // A claim that failed goes back as it is, without tracking the ad or posting the button's
        // update.
        if (answer.success < 1) return answer;

        HomeUtils.TrackRubyAdsOpen();
        Messages.Post(GameEvent.EVENT_UPDATE_RUBY_ADS_BTN, this);
        return answer;
    }
}
