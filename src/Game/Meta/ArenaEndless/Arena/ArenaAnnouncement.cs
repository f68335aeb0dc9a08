using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A word about the player's league, under its cup. Whoever opens it waits until it has closed.</summary>
public abstract class ArenaAnnouncement<T> : SingletonPopup<T> where T : ArenaAnnouncement<T>
{
    [Child] Image imgCup = null!;

    Answer<bool>? m_Closed;

    public void OnClickConfirm() => Hide();

    protected static Task OpenAsync(string league, Action<T> fill)
    {
        var popup = getInstance();
        popup.m_Closed?.Give(true);
        var closed = popup.m_Closed = new Answer<bool>();
        popup.Show();
        popup.imgCup.Picture = GameUtils.LoadImage(ArenaUtils.CupPath(league)) ?? popup.imgCup.Picture;
        fill(popup);
        return closed.Task;
    }

    protected override void OnDisable() => m_Closed?.Give(true);
}

/// <summary>The prize for today's place.</summary>
public sealed class PopupArenaClaimDailyReward : ArenaAnnouncement<PopupArenaClaimDailyReward>
{
    [Child] EndlessRankNumItem m_RankItem = null!;
    [Child] GachaBoxItem gachaBox = null!;
    [Child] Label txtScore = null!;

    public static Task OpenAsync(int rank, string league, int score) => OpenAsync(league, popup =>
    {
        popup.m_RankItem.SetRank(rank);
        popup.txtScore.Text = $"{score}";
        popup.txtScore.SetActive(score > 0);
        popup.gachaBox.ShowOfferData(ArenaUtils.RewardsOf(DBHelper.GetDBArenaDailyRewardOfTypeAndRank(league, rank)));
    });
}

/// <summary>The prize for the place at the end of the last season.</summary>
public sealed class PopupArenaClaimReward : ArenaAnnouncement<PopupArenaClaimReward>
{
    [Child] EndlessRankNumItem m_RankItem = null!;
    [Child] GachaBoxItem gachaBox = null!;

    public static Task OpenAsync(CheckRankingData last) => OpenAsync(last.name_code, popup =>
    {
        popup.m_RankItem.SetRank(last.GetRank());
        popup.gachaBox.ShowOfferData(ArenaUtils.RewardsOf(DBHelper.GetDBArenaRewardOfTypeAndRank(last.name_code, last.GetRank())));
    });
}

/// <summary>The league of the new season; it leaves by itself after a while.</summary>
public sealed class PopupArenaGoToRank : ArenaAnnouncement<PopupArenaGoToRank>
{
    const float Seconds = 10;

    [Child] Label m_RankName = null!;
    [Child] Label m_Desc = null!;

    public static Task OpenAsync(string league) => OpenAsync(league, popup =>
    {
        string name = ArenaUtils.RankName(league);
        popup.m_RankName.Text = name;
        popup.m_Desc.Text = $"{Texts.Of("Arena/go_to_rank")}: {name}";
        popup.Run(popup.ILeave());
        SoundConfig.getInstance().PlaySoundLevelUpAccount();
    });

    IEnumerator<Wait> ILeave()
    {
        yield return Wait.RealSeconds(Seconds);
        Hide();
    }
}
