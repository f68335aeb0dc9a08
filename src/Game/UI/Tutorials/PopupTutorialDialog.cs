using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>A step of words alone, which the witch says to the player by name.</summary>
public sealed class PopupTutorialDialog : TutorialOverlay<PopupTutorialDialog>
{
    const string PlayerName = "@player_name@";

    [Child] Label txtDialog = null!;
    [Child] SceneObject btnNext = null!;

    public void Show(string msg, bool canSkip)
    {
        BeginStep(canSkip);
        txtDialog.Text = msg.Replace(PlayerName, Markup.Neutral(DBHelper.GetPlayer()?.username ?? ""));
        btnNext.Hide();
        DoAfter(MyFirebase.GetRemoteConfigInt(MyFirebase.TIME_TUTORIAL_NEXT), ShowNextButton);
    }

    public void ShowNextButton() => btnNext.Grow();
}
