/*
 * Prepares the picture once at the start, then sets its scroll from the clock each frame.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.UI;

/// <summary>Lets a repeating picture drift for ever; the tables may name another one.</summary>
[Requires(typeof(Image))]
public sealed class LoopIconBG : Component
{
    public Vector2 m_ScrollDirect = new(0.5f);
    public float m_ScrollSpeed = 1;

    Image? m_Image;

    protected override void OnStart()
    {
        m_Image = Get<Image>();
        if (DBHelper.GetConfigString("loop_bg_ic") is { Length: > 0 } url)
            Object.GetOrAdd<RemoteImage>().LoadImageFromURL(url, RemoteImage.SmallestPicture);
        // Disabling ends the drift, not the picture; the battery is asked only here.
        Enabled = !ApplicationManager.CheckIsLowDevice() && !ApplicationManager.CheckIsLowBattery();
    }

    /// <summary>
    /// Worked out from the time, not summed: at 10 seconds the defaults give (5, 5).
    /// </summary>
    protected override void OnFrame() => m_Image?.Scroll = m_ScrollDirect * (m_ScrollSpeed * Clock.Time);
}
