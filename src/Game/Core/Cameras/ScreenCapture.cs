namespace Gildrun.Core;

/// <summary>Takes a picture of the screen, for sharing.</summary>
public sealed class ScreenCapture : SingletonObject<ScreenCapture>
{
    Action<Bitmap>? m_OnCaptureFinish;

    /// <summary>Answers at the end of the frame, to whoever asked last. Without a window there is no picture and no answer.</summary>
    public void CaptureScreen(Action<Bitmap>? finished)
    {
        m_OnCaptureFinish = finished;
        Run(ICapture());
    }

    IEnumerator<Wait> ICapture()
    {
        yield return Wait.FrameEnd;
        if (Screen.Capture() is { } picture) m_OnCaptureFinish?.Invoke(picture);
    }
}
