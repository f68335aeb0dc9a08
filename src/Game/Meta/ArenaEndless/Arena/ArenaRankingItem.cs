using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A row of the arena's ranking, which also tells the player's power.</summary>
public sealed class ArenaRankingItem : RankCell
{
    [Child] Label m_PlayerPower = null!;

    public override void Show(RankEntry entry, Picture? scoreIcon)
    {
        base.Show(entry, scoreIcon);
        m_PlayerPower.Text = ArenaUtils.PowerText(entry.Source is float power ? power : 0);
    }
}

/// <summary>One of the three steps for the league's best.</summary>
public sealed class ArenaTopRankingItem : Component
{
    const string Nobody = "-";

    [Child] Label m_PlayerName = null!;
    [Child] Label m_PlayerPoint = null!;
    [Child] Avatar m_Avatar = null!;

    public void SetData(ArenaPlayerRankingData player)
    {
        m_PlayerName.Text = Texts.PlayerName(player.username);
        m_PlayerPoint.Text = $"{player.total_point}";
        m_Avatar.LoadAvatar(player.avatar);
    }

    public void SetEmpty()
    {
        m_PlayerName.Text = m_PlayerPoint.Text = Nobody;
        m_Avatar.LoadDefault();
    }
}
