using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>Asks whether the player will watch an ad to learn several talents at once, and tells their price.</summary>
public sealed class PopupQuickTalentAd : SingletonPopup<PopupQuickTalentAd>
{
    [Child] Label txtMsg = null!;
    [Child] TalentPrice m_Price = null!;

    Action<bool>? m_ContinueAction;

    /// <summary>Answers whether he chose the ad.</summary>
    public static Task<bool> ShowAsync(UpgradeMultipleStatus status)
    {
        var popup = getInstance();
        var answer = new Answer<bool>(popup, fallback: false);
        popup.Show(status, watches => answer.Give(watches));
        return answer.Task;
    }

    public void Show(UpgradeMultipleStatus status, Action<bool>? answer)
    {
        Show();
        m_ContinueAction = answer;
        txtMsg.SetParameter("TIMES", $"{status.upgradeList.Count}");
        m_Price.Show(status.price_gold, status.price_ruby, status.price_rune);
    }

    public void OnClickWatchAd() => End(watches: true);

    public void Close() => End(watches: false);

    void End(bool watches)
    {
        RemovePopup();
        m_ContinueAction?.Invoke(watches);
    }
}
