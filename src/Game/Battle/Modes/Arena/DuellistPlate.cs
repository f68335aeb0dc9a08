using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Who stands on one side of a match: his picture, name and power.</summary>
public sealed class DuellistPlate : Component
{
    [Child] Avatar m_Avatar = null!;
    [Child] Label m_Name = null!;
    [Child] Label m_Power = null!;

    public void ShowPlayer()
    {
        var player = DBHelper.GetPlayer();
        Show(player?.avatar, player?.username, DBHelper.CurrentGameData.total_power);
    }

    /// <summary>Leaves it as it is when there is no rival.</summary>
    public void ShowRival()
    {
        if (GameDataManager.getInstance().m_ArenaOpponentData is { } rival)
            Show(rival.avatar, rival.username, GameUtils.GetPowerOfOutsider(rival.total_power));
    }

    void Show(string? avatar, string? name, float power)
    {
        m_Avatar.LoadAvatar(avatar);
        m_Name.Text = Texts.PlayerName(name);
        m_Power.Text = power.ToStringScientific();
    }
}
