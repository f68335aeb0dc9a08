using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Shows who the player is, in whichever of its parts the template has.</summary>
public sealed class UIUserInfo : Component
{
    [Child] Label? m_LbUserName = null;
    [Child] Label? m_LbUserID = null;
    [Child] Label? m_LbLevelAcc = null;
    [Child] Avatar? m_ImgUserAvatar = null;
    [Child] SceneObject? m_IcLoginProvider = null;

    string? m_ShownAvatar;

    /// <summary>"ID: " and the short id that players tell one another, their own and others'; nothing where it is not known.</summary>
    public static string IdText(string? gameId) =>
        string.IsNullOrEmpty(gameId) ? "" : $"{Texts.Of("Settings/player_id")}: {Texts.PlayerName(gameId)}";

    public void UpdateUI()
    {
        if (DBHelper.GetPlayer() is not { } player || DBHelper.GetGameData() is not { } gameData) return;

        m_LbLevelAcc?.SetNumber(gameData.level);
        m_LbUserName?.Text = Texts.PlayerName(player.username);
        m_LbUserID?.Text = IdText(player.game_id);
        m_IcLoginProvider?.SetActive(!string.IsNullOrEmpty(gameData.data.login_provider));
        if (m_ShownAvatar != player.avatar) m_ImgUserAvatar?.LoadAvatar(m_ShownAvatar = player.avatar);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);
}
