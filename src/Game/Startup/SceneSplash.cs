using Gildrun.Core;

namespace Gildrun.Startup;

/// <summary>The first picture, with a bar that follows the start-up behind it.</summary>
public sealed class SceneSplash : MyScene
{
    const float LeastSeconds = 1, PhaseSeconds = 5, FillSeconds = 0.25f;
    const int FramesBeforeWork = 3;
    const float FirstShare = 0.05f, MostOfPhase = 0.95f;

    // Services, login, the player's data, and the way into the first scene.
    static readonly float[] s_PhaseEnds = [0.2f, 0.7f, 0.9f, 1];

    [Child] ProgressBar m_PrgBar = null!;
    [Child] SplashLoader m_SplashLoader = null!;

    int m_Phase;
    float m_PhaseBegan;
    bool m_IsReady;

    protected override void OnStart() => Begin().Forget("Starting the game");

    // The bar creeps on while a phase waits, and never goes back.
    protected override void OnFrame()
    {
        float from = m_Phase == 0 ? FirstShare : s_PhaseEnds[m_Phase - 1];
        float waited = MathF.Min(MostOfPhase, (Clock.RealTime - m_PhaseBegan) / PhaseSeconds);
        float goal = m_IsReady ? 1 : float.Lerp(from, s_PhaseEnds[m_Phase], waited);
        m_PrgBar.Value = Maths.MoveTowards(m_PrgBar.Value, MathF.Max(goal, m_PrgBar.Value), Clock.RealDelta / (LeastSeconds - FillSeconds));
    }

    async Task Begin()
    {
        // A new window needs a few pictures to take its size, and the work would hold an unfinished one on the screen.
        for (int frame = 0; frame < FramesBeforeWork; frame++) await Later.NextFrame();
        m_PhaseBegan = Clock.RealTime;
        var seenLongEnough = Later.RealSeconds(LeastSeconds);
        Log.Guard("Loading the splash's pictures", m_SplashLoader.UpdateUI);
        await StartUp.MakeReady(NextPhrase, m_SplashLoader.UpdateUI);
        m_IsReady = true;
        await seenLongEnough;
        if (!IsDestroyed) FirstScene.OpenNextScene();
    }

    void NextPhrase()
    {
        m_Phase = Math.Min(m_Phase + 1, s_PhaseEnds.Length - 1);
        m_PhaseBegan = Clock.RealTime;
    }
}
