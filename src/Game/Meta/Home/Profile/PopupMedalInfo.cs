using Gildrun.Config;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The page of one medal, and how it is won.</summary>
public sealed class PopupMedalInfo : SingletonPopup<PopupMedalInfo>
{
    [Child] Image imgMedal = null!;
    [Child] Label txtName = null!;
    [Child] Label txtDesc = null!;
    [Child] Label txtState = null!;

    public void Show(PlayerMedalModel medal)
    {
        Show();
        imgMedal.Picture = GameUtils.LoadImage($"Images/Medals/{medal.name_code}");
        txtName.Text = medal.name;
        txtDesc.Text = medal.desc;
        txtState.Icon = Assets.Load<Picture>(medal.isUnlocked ? "ui/check" : "ui/lock");
        txtState.Text = medal.isUnlocked ? Texts.Of("Settings/medal_won") : Texts.Of("Settings/medal_locked", medal.name);
    }
}
