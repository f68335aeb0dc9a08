/*
 * Puts the player's name into a message and shows it, holding the next button back for a remotely
 * configured number of seconds.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>A step of words alone, which the witch says to the player by name.</summary>
public sealed class PopupTutorialDialog : TutorialOverlay<PopupTutorialDialog>
{
    const string PlayerName = "@player_name@";
    const float CaptionFrom = 1.5f, CaptionSeconds = 0.4f;

    [Child] Label txtDialog = null!;
    [Child] SceneObject btnNext = null!;
    [Child] SceneObject txtNext = null!;

    public void Show(string msg, bool canSkip)
    {
        // Comes before the DoAfter below, because it stops the routines already running and would
        // stop that wait too.
        BeginStep(canSkip);
        txtDialog.Text = msg.Replace(PlayerName, Texts.PlayerName(DBHelper.GetPlayer()?.username));
        btnNext.Hide();
        DoAfter(MyFirebase.GetRemoteConfigInt(MyFirebase.TIME_TUTORIAL_NEXT), ShowNextButton);
    }

    public void ShowNextButton()
    {
        btnNext.Show();
        // The caption starts at one and a half times its size, and shrinks to normal to draw the
        // eye.
        txtNext.LocalScale = new Vector2(CaptionFrom);
        txtNext.ScaleTo(1, CaptionSeconds).InRealTime();
    }
}
