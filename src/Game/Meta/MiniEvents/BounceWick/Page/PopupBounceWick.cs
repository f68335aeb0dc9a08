using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The page of the ball game. Who leaves in the middle of a play is asked first, and is paid for the round that he reached.</summary>
public sealed class PopupBounceWick() : MiniEventPage<PopupBounceWick>(MiniEventType.BounceWick)
{
    public const string SeenKey = "is_first_time_open_BounceWick";

    [Child] UIBouncewick bouncewickPlayPanel = null!;

    public UIBouncewick Panel => bouncewickPlayPanel;

    protected override string? Holds => Panel.bouncewickGameController.IsPlaying ? "MiniEvent/no_tab_change_while_playing" : null;

    public override void Show()
    {
        base.Show();
        CheckFirstTimeOpen(SeenKey, OnClickOpenBounceWickGuide);
    }

    public void OnClickOpenBounceWickGuide() => PopupBouncewickGuide.Open();

    public override void ClickBack()
    {
        if (!Panel.bouncewickGameController.IsPlaying) base.ClickBack();
        else PopupMessage.Show2Btns(
            Texts.Of("MiniEvent/bouncewick_confirm_close"), Texts.Of("Common/notice"), Texts.Of("Common/exit_cancel"), null,
            Texts.Of(Yes), () => Panel.bouncewickGameController.EndGame(Hide), ButtonPosition.Right, matters: true);
    }

    // The back key says yes here, and nobody expects that of it.
    static string Yes => Controls.Device switch
    {
        InputDevice.Keys => "MiniEvent/stop_by_keys",
        InputDevice.Pad => "MiniEvent/stop_by_pad",
        _ => "Common/ok",
    };

    protected override void UpdateGame() => Panel.UpdateUI();
}
