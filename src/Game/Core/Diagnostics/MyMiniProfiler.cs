using Gildrun.Config;

namespace Gildrun.Core;

/// <summary>The testers' corner of the screen: the frame rate, and how many frames were slow or very slow.</summary>
public sealed class MyMiniProfiler : SingletonObject<MyMiniProfiler>
{
    static readonly Color[] s_Colours = [Color.Parse("green"), Color.White, Color.Parse("yellow"), Color.Parse("red")];

    [Child] SceneObject m_UIInfo = null!;
    [Child] Label m_LbFPS = null!;
    [Child] Label m_LbCountLow = null!;
    [Child] Label m_LbCountWarning = null!;

    int m_ShownRate = -1;

    public bool COLLECTING { get; private set; }
    public int m_CountLowFPS { get; private set; }
    public int m_CountWarningFPS { get; private set; }

    static bool IsWanted => Constants.TEST_MODE || GameUtils.IsTester();

    public static new MyMiniProfiler getInstance()
    {
        if (!HasInstance) Template.Load("Prefabs/Utils/MyMiniProfiler")?.Instantiate();
        return SingletonObject<MyMiniProfiler>.getInstance();
    }

    public static FPSStatus Rate(float shareOfTarget) => shareOfTarget switch
    {
        <= 0.5f => FPSStatus.Bad,
        <= 0.7f => FPSStatus.Warning,
        <= 0.85f => FPSStatus.Medium,
        _ => FPSStatus.Good,
    };

    /// <summary>Only testers get to see it.</summary>
    public void Show()
    {
        if (IsWanted) m_UIInfo.SetActive(COLLECTING = true);
    }

    public void Hide() => m_UIInfo.SetActive(COLLECTING = false);

    public void StartCollectData()
    {
        m_CountLowFPS = 0;
        m_CountWarningFPS = 0;
        COLLECTING = true;
        ShowCounts();
        Show();
    }

    public void EndCollectData() => COLLECTING = false;

    protected override void OnInit() => m_UIInfo.SetActive(IsWanted);

    protected override void OnFrame()
    {
        if (!COLLECTING || Clock.SmoothDelta <= 0) return;

        // The smoothed time is game time: at double speed it would halve the reading.
        float rate = Clock.Scale / Clock.SmoothDelta;
        int target = GamePlayerPrefs.GetConfigFPS();
        var status = Rate(rate / target);
        if (status == FPSStatus.Bad) m_CountLowFPS++;
        if (status == FPSStatus.Warning) m_CountWarningFPS++;

        if ((int)rate != m_ShownRate) m_LbFPS.Text = NumberHelper.FPSToStringScientific(m_ShownRate = (int)rate, target);
        m_LbFPS.Color = s_Colours[(int)status];
        ShowCounts();
    }

    void ShowCounts()
    {
        m_LbCountLow.SetNumber(m_CountLowFPS);
        m_LbCountWarning.SetNumber(m_CountWarningFPS);
    }
}

/// <summary>How near a frame came to the rate that is aimed at.</summary>
public enum FPSStatus { Good, Medium, Warning, Bad }
