using Gildrun.Core;

namespace Gildrun.Meta.ArenaEndless;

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
