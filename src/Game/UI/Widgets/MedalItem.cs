/*
 * Shows a medal and keeps it, so that a click can hand it to the listener.
 */
using Gildrun.Config;

namespace Gildrun.UI;

/// <summary>One medal of the player's collection.</summary>
public sealed class MedalItem : Component
{
    [Child] Image imgMedal = null!;
    [Child] SceneObject imgLock = null!;
    [Child] Label txtName = null!;

    PlayerMedalModel? m_Medal;

    public Action<PlayerMedalModel>? OnClickMedal { get; set; }

    public void SetMedal(PlayerMedalModel medal)
    {
        m_Medal = medal;
        imgLock.SetActive(!medal.isUnlocked);
        imgMedal.Picture = GameUtils.LoadImage($"Images/Medals/{medal.name_code}");
        imgMedal.Grey = medal.isUnlocked ? 0 : 1;
        txtName.Text = medal.name.ToUpperInvariant();
    }

    public void OnClick()
    {
        // Before SetMedal a click does nothing; a locked medal is passed on too, so the listener
        // must look at isUnlocked.
        if (m_Medal is not null) OnClickMedal?.Invoke(m_Medal);
    }
}
