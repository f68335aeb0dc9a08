/*
 * Tests what lies over the game for a while: the scene curtain, the message box with its waiting
 * states and the sheet for sharing a picture. Each test opens its cover with callbacks that count
 * or list their calls, lets time run or clicks a button, and then checks both the cover and the
 * callbacks.
 */
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The curtain, the box for errands and the share sheet.</summary>
public sealed class CoverTests : PointerTest
{
    [Theory]
    [InlineData("Behind", true, false)]
    [InlineData("Behind", false, true)]
    [InlineData("Nowhere", false, false)]
    public void TheCurtainCoversALoadAndStaysClosedOnlyForASceneThatCanOpenIt(string scene, bool opensItself, bool stays)
    {
        Template.Define("Scenes/Behind", "<Canvas/>");
        int openings = 0;
        // The game's time stands still, so the curtain has to move in real time.
        Clock.Scale = 0;
        PopupTransition.getInstance().LoadScene(scene, opensItself, () => openings++);
        PlayUntil(() => PopupTransition.IS_FADING, 1);
        // The old scene must still be there when the fading begins, or the change would be seen.
        Assert.NotEqual(scene, Scenes.Current);

        Seconds(2);
        Assert.Equal((stays, stays, stays ? 0 : 1), (PopupTransition.IsOpen, PopupTransition.IS_FADING, openings));
        if (scene == "Nowhere") ExpectError("Nowhere");
        else Assert.Equal(scene, Scenes.Current);
    }

    [Fact]
    public void AnErrandsWaitEndsByItselfButDoesNotTakeItsOutcomeAlong()
    {
        var box = MyPopup.getInstance();
        box.ShowPopupMsg("Title", "Send it?", "No", null, "Yes", Send);
        Frames();
        Click("m_BtnRight");
        Assert.Equal((true, false), (Shows("m_Spinner"), Shows("m_BtnRight")));
        // Longer than the ten seconds or so after which a wait ends by itself. By then the box
        // shows an outcome, and the end of the wait must not close it.
        Seconds(12);
        Assert.Equal(("Sent", true), (box.Message, Shows("m_BtnMiddle")));

        box.ShowPopupProgress("Stuck");
        // The wait is still there after 9.5 seconds and gone after 10.5, with nobody having ended
        // it.
        Seconds(9.5f);
        Assert.True(Shows("m_Progress"));
        Seconds(1);
        Assert.False(MyPopup.IsOpen);

        void Send() => box.ShowFakeProgress("Sending", 1, autoHide: false, () => box.ShowPopupMsg("", "Sent"));
    }

    [Theory]
    [InlineData("btnShare", true)]
    [InlineData("btnCancel", false)]
    public void ASharedPictureIsAFileWhosePathIsOnTheClipboard(string button, bool shares)
    {
        List<bool> answers = [];
        var picture = new Bitmap(4, 4, new byte[4 * 4 * Bitmap.BytesPerPixel]);
        LayoutShareImage.showLayoutShare(picture, () => answers.Add(true), () => answers.Add(false));
        Frames();
        Click(button);
        Assert.Equal([shares], answers);
        // Sharing leaves the path of an existing file on the clipboard. After a cancel the
        // clipboard must not lead to one.
        Assert.Equal((shares, false), (File.Exists(Platform.Clipboard), LayoutShareImage.IsOpen));
    }
}
