/*
 * Keeps the running tutorial in a static Lesson and moves it along. ShowTutorial checks that it
 * can begin; Enter then sets the step's index, and ShowAction sends the step to the mask popup or
 * to a timed wait, or goes straight on when it is passed over. When a step is done, NextAction
 * shows it again or enters the next. A loaded scene enters the current step afresh through
 * UpdateScene. Both the last step and Skip end in CloseTutorial, which clears the state and marks
 * the tutorial as seen.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>Runs one tutorial at a time, step by step, and remembers it as seen however it ends.</summary>
public static class TutorialMgr
{
    /// <summary>
    /// The actions that a step can be shown for; a step with another one is passed over.
    /// </summary>
    internal const string Speak = "speak", Click = "click", Pause = "wait";

    const float PageOpensIn = 0.25f;

    static Lesson? s_Lesson;
    static Action? s_OnStart, s_OnFinish;

    public static bool IsRunning => s_Lesson is not null;

    /// <summary>With tutorials switched off, all count as seen.</summary>
    public static bool IsTutorialOpened(string name_code) =>
        !GamePlayerPrefs.GetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT) || UserData.GetDataInt(KeyOf(name_code)) > 0;

    public static void SetTutorialOpened(string name_code) => UserData.SetDataInt(KeyOf(name_code), 1);

    /// <summary>False, with nothing changed, while another one runs or when this one has nothing to show or to point at.</summary>
    public static bool ShowTutorial(string name_code, Action? onStart = null, Action? onFinish = null)
    {
        if (IsRunning || DBHelper.GetTutorialByNameCode(name_code) is not { } tutorial) return false;

        var steps = DBHelper.GetTutorialActions(tutorial.tutorialId);
        if (!CanBegin(steps)) return false;

        s_Lesson = new Lesson(tutorial, steps);
        // Callbacks given here win, and those left by an earlier SetupCallback fill the gaps.
        SetupCallback(onStart ?? s_OnStart, onFinish ?? s_OnFinish);
        Scenes.Loaded += UpdateScene;
        QLGameLog.LogTutorialStart($"{tutorial.tutorialId}");
        Enter(s_Lesson, 0, justChangeScene: false);
        // Cleared before the call, so that whatever the callback itself sets up is not wiped
        // afterwards.
        var started = s_OnStart;
        s_OnStart = null;
        started?.Invoke();
        return true;
    }

    /// <summary>Who is told of the running tutorial, or else of the next one that starts.</summary>
    public static void SetupCallback(Action? onStart, Action? onFinish)
    {
        s_OnStart = onStart;
        s_OnFinish = onFinish;
    }

    public static void ClearCallback() => s_OnFinish = null;

    /// <summary>
    /// Goes to the end of the running tutorial; while none runs it is dropped.
    /// </summary>
    public static void AddCustomAction(DBTutorialAction action) => s_Lesson?.Steps.Add(action);

    public static void NextAction()
    {
        if (s_Lesson is not { } lesson) return;

        // The count starts at repeat_action: 3 shows the step three times, while 0 and 1 both show
        // it once.
        if (--lesson.ShowingsLeft > 0) ShowAction(lesson, justChangeScene: false);
        else Enter(lesson, lesson.Index + 1, justChangeScene: false);
    }

    /// <summary>The step's control is not there: that ends the tutorial, unless the step waits for a scene that is still to come.</summary>
    public static void TargetNull(bool justChangeScene)
    {
        if (justChangeScene || s_Lesson is { ChangesScene: false }) Skip();
    }

    public static void Skip()
    {
        if (s_Lesson is { } lesson) CloseTutorial(lesson);
    }

    static void CloseTutorial(Lesson lesson)
    {
        // Taken before Reset clears it. It is called only after the lesson is cleared, the
        // tutorial marked and the mask dismissed, so that it can start another tutorial without
        // being refused or losing the new mask.
        var onFinish = s_OnFinish;
        Reset();
        Scenes.Loaded -= UpdateScene;
        SetTutorialOpened(lesson.Tutorial.name_code);
        PopupTutorialMask.Dismiss();
        Log.Guard("Finishing a tutorial", onFinish);
        SceneHome.instance?.CheckGameFeaturesStatus();
    }

    static string KeyOf(string name_code) => $"tut_{name_code}";

    /// <summary>
    /// The first step that is not passed over decides: a click needs its target to be found now,
    /// speech and waits do not.
    /// </summary>
    static bool CanBegin(List<DBTutorialAction> steps) =>
        steps.Find(step => !IsPassedOver(step)) is { } first
        && (first.action != Click || TutorialTargets.Find(first.target_name) is not null);

    static bool IsPassedOver(DBTutorialAction step) =>
        step is not { data: not null, action: Speak or Click or Pause }
        || (SceneHome.instance is { } home && GameFeaturesUtils.IsOnSameTabTutorial(step.target_name, home.m_CurHomeSubScreen));

    static void UpdateScene(string _)
    {
        // The same index again, so the step's repetitions start over, and a step that was waiting
        // for a scene now learns that one has come.
        if (s_Lesson is { } lesson) Enter(lesson, lesson.Index, justChangeScene: true);
    }

    static void Enter(Lesson lesson, int index, bool justChangeScene)
    {
        lesson.Index = index;
        if (index < lesson.Steps.Count)
        {
            lesson.ShowingsLeft = lesson.Step.data?.repeat_action ?? 0;
            ShowAction(lesson, justChangeScene);
            return;
        }
        QLGameLog.LogTutorialComplete($"{lesson.Tutorial.tutorialId}", 0);
        CloseTutorial(lesson);
    }

    static void ShowAction(Lesson lesson, bool justChangeScene)
    {
        lesson.Showing++;
        // Both scrolls happen even for a step that is passed over below.
        if (Enums.TryNamed(lesson.Step.data?.shop_scroll_to, out ShopCategory section)) UIShop.Shown?.ScrollToCategory(section);
        if (Enums.TryNamed(lesson.Step.data?.daily_event_scroll_to, out DailyEventCategory card))
            Later.CallInRealTime(PageOpensIn, () => PopupDailyEvent.instance?.ScrollToCategory(card));
        // NextAction comes back here for the step after, so a row of such steps is run through
        // until one can be shown or the tutorial ends.
        if (IsPassedOver(lesson.Step)) NextAction();
        else if (lesson.Step.action == Pause) DoWait(lesson, justChangeScene || !lesson.ChangesScene);
        else PopupTutorialMask.getInstance().ShowDelay(lesson.Step, justChangeScene);
    }

    /// <summary>
    /// A pause in the same scene as the step before counts down at once. One that changes scene
    /// only clears the view, and counts down when UpdateScene enters it again.
    /// </summary>
    static void DoWait(Lesson lesson, bool shouldNext)
    {
        PopupTutorialMask.instance?.StandAside();
        if (!shouldNext) return;

        int showing = lesson.Showing;
        Later.Call(lesson.Step.data?.time_wait ?? 0, () =>
        {
            // A skip, a new showing or another tutorial in the meantime fails this test, so an old
            // wait cannot push a newer step on.
            if (s_Lesson == lesson && lesson.Showing == showing) NextAction();
        });
    }

    [OnReset]
    static void Reset()
    {
        s_Lesson = null;
        s_OnStart = null;
        s_OnFinish = null;
    }

    sealed class Lesson(DBTutorial tutorial, List<DBTutorialAction> steps)
    {
        public readonly DBTutorial Tutorial = tutorial;
        public readonly List<DBTutorialAction> Steps = steps;
        public int Index, ShowingsLeft;

        /// <summary>Counts every step shown, so that a wait can tell that it was overtaken.</summary>
        public int Showing;

        public DBTutorialAction Step => Steps[Index];

        /// <summary>
        /// True when the step before names another scene than this one; the first step has none
        /// before it and so does not count as a change.
        /// </summary>
        public bool ChangesScene => Index > 0 && Steps[Index - 1].scene != Step.scene;
    }
}
