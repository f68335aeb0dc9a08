using Gildrun.Core;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The league of the new season; it leaves by itself after a while.</summary>
public sealed class PopupArenaGoToRank : ArenaAnnouncement<PopupArenaGoToRank>
{
    const float Seconds = 10;

    [Child] Label m_RankName = null!;
    [Child] Label m_Desc = null!;

    /// <param name="before">The one that the player comes from; empty when he fought in none.</param>
    public static Task OpenAsync(string league, string before) => OpenAsync(league, popup =>
    {
        bool isFall = ArenaUtils.IsBelow(league, before);
        string name = ArenaUtils.RankName(league);
        popup.m_RankName.Text = name;
        popup.m_Desc.Text = $"{Texts.Of(isFall ? "Arena/drop_to_rank" : "Arena/go_to_rank")}: {name}";
        popup.Run(popup.ILeave());
        if (!isFall) SoundConfig.getInstance().PlaySoundLevelUpAccount();
    });

    IEnumerator<Wait> ILeave()
    {
        yield return Wait.RealSeconds(Seconds);
        Hide();
    }
}
