/*
 * Holds one picture and two optional callbacks from showLayoutShare until a press closes the sheet
 * and runs the matching one.
 */
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Offers a picture for sharing. On a desktop that means a file, whose path goes to the clipboard.</summary>
public sealed class LayoutShareImage : SingletonPopup<LayoutShareImage>
{
    const string FileName = "ScreenShot.png";

    [Child] Image mImageShare = null!;

    /// <summary>
    /// Kept beside mImageShare because saving takes the bitmap, not the Picture made from it.
    /// </summary>
    Bitmap? m_Picture;
    Action? m_OnShare, m_OnCancel;

    public static LayoutShareImage showLayoutShare(Bitmap picture, Action? onShare = null, Action? onCancel = null)
    {
        var sheet = Open();
        sheet.m_Picture = picture;
        sheet.m_OnShare = onShare;
        sheet.m_OnCancel = onCancel;
        sheet.mImageShare.Picture = picture.ToPicture(FileName);
        return sheet;
    }

    public void OnClickShare()
    {
        RemovePopup();
        // Runs before the save, so the caller hears of the press even if no file results.
        m_OnShare?.Invoke();
        if (m_Picture is null) return;

        string path = MyUtils.SaveTextureToFile(m_Picture, FileName);
        // The file's existence decides whether its path is copied and which toast shows.
        bool isSaved = File.Exists(path);
        if (isSaved) MyUtils.CopyToClipboard(path);
        Toast.Show(Texts.Of(isSaved ? "Common/picture_saved" : "Common/try_again_later"));
    }

    public void OnClickCancel()
    {
        RemovePopup();
        m_OnCancel?.Invoke();
    }
}
