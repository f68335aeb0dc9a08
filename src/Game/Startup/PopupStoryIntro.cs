/*
 * Plays the story's opening as one animation clip and logs how it ended and after how many
 * seconds. ShowIntro stores the callback, starts the clip and begins the wait for the skip button;
 * events inside the clip then bring up the captions. The clip's end and the skip both lead to
 * Finish, where m_OnFinish, which is set only while the intro plays, lets just the first of them
 * through.
 */
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Startup;

/// <summary>The story's opening. When it is over it stays, so that its scene is never seen again, and ends with that scene.</summary>
public sealed class PopupStoryIntro : SingletonPopup<PopupStoryIntro>
{
    public const string ScreenName = "StoryIntro";

    const string Clip = "Storytelling", LineEvent = "line";
    const float CaptionFadeSeconds = 0.4f;

    public float m_TimeShowSkip = 2;

    [Child] Figure m_Anim = null!;
    [Child] Label m_Caption = null!;
    [Child] SceneObject m_BtnSkip = null!;

    double m_TimeStart;
    Action? m_OnFinish;

    /// <summary>The caption that was shown last, from 1.</summary>
    public int Line { get; private set; }

    public bool IsPlaying => m_OnFinish is not null;

    /// <param name="onFinish">Called once, at the end or at the skip.</param>
    public void ShowIntro(Action onFinish)
    {
        Show();
        m_OnFinish = onFinish;
        m_TimeStart = MyUtils.GetCurrentTimeInSeconds();
        m_Anim.Play(Clip, blend: 0);
        Run(IShowSkip());
        SoundConfig.getInstance().PlayMusicStoryIntro();
        QLGameLog.LogEvent("tut_show_intro");
        QLGameLog.LogScreen(ScreenName, SceneConfig.SCENE_SPLASH);
    }

    public void OnClickSkip() => Finish("tut_skip_intro", "time_skip");

    protected override void OnCreate()
    {
        m_Anim.Happened += (_, name) => ShowCaption(name);
        m_Anim.Completed += _ => Finish("tut_complete_intro", "time_complete");
    }

    protected override IEnumerable<string> Check() => m_Anim.Lacks(Clip);

    /// <summary>
    /// Waits in real seconds, so game time that stands still does not hold the button back.
    /// </summary>
    IEnumerator<Wait> IShowSkip()
    {
        m_BtnSkip.Hide();
        yield return Wait.RealSeconds(m_TimeShowSkip);
        m_BtnSkip.Show();
    }

    /// <summary>
    /// The number after the prefix picks the text: "line3" sets Line to 3 and the term to
    /// "Home/story_intro_3". Other events are passed over, but a prefixed one must end in a whole
    /// number, or int.Parse throws.
    /// </summary>
    void ShowCaption(string eventName)
    {
        if (!eventName.StartsWith(LineEvent, StringComparison.Ordinal)) return;

        Line = int.Parse(eventName[LineEvent.Length..]);
        m_Caption.Term = $"Home/story_intro_{Line}";
        var group = m_Caption.Object.GetOrAdd<Group>();
        group.Opacity = 0;
        group.FadeTo(1, CaptionFadeSeconds);
    }

    void Finish(string eventName, string timeName)
    {
        if (m_OnFinish is not { } onFinish) return;

        // Cleared before the callback runs, so that IsPlaying is already false there and a second
        // Finish stops at the check above.
        m_OnFinish = null;
        m_BtnSkip.Hide();
        m_Caption.Hide();
        QLGameLog.LogEvent(eventName, (timeName, MyUtils.GetCurrentTimeInSeconds() - m_TimeStart));
        onFinish();
    }
}
