using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The step machine and its mask, with the three steps of the patrol's tutorial on a screen of the test's own.</summary>
public sealed class TutorialTests : PointerTest
{
    const string Name = "Patrol";

    readonly List<string> m_Pressed = [];
    readonly SceneObject m_Screen;
    readonly Button m_Door, m_Receive, m_Other;

    public TutorialTests()
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        m_Screen = new SceneObject("Screen").Add<Canvas>().Object;
        m_Door = Add("btnPatrol", -400);
        m_Receive = Add("m_ImgReceive", -250);
        m_Other = Add("btnBuy", 300);
        m_Receive.Hide();
        m_Door.Click += () => m_Receive.Show();
    }

    static Pressable? Target => PopupTutorialMask.instance?.Target;

    static bool IsDone => TutorialMgr.IsTutorialOpened(Name);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItIsPlayedToItsEndByTheRealButtonsAndNeverAgain(bool byKeys)
    {
        int finished = 0;
        m_Receive.Position = new Vector2(240, 500); // Where the skip button would cover it.
        Assert.True(TutorialMgr.ShowTutorial(Name, onFinish: () => finished++));
        Assert.False(TutorialMgr.ShowTutorial(Name));
        foreach (var button in (Button[])[m_Door, m_Receive])
        {
            PlayUntil(() => Target == button, 2);
            Controls.Click(m_Other.Rect.CanvasCenter);
            Frames(3);
            if (byKeys) Controls.Tap(Key.Enter);
            else Assert.True(Controls.Click(button));
            Frames(3);
        }

        Assert.Equal(["btnPatrol", "m_ImgReceive"], m_Pressed);
        Assert.Equal((1, true, false), (finished, IsDone, PopupTutorialMask.m_IsTutShowing));
        ClickWhenSeen(m_Other);
        Assert.False(TutorialTrigger.Trigger("unlock_feature_Patrol"));
    }

    [Theory]
    [InlineData("target missing")]
    [InlineData("target asleep")]
    [InlineData("row missing")]
    [InlineData("switched off")]
    public void WhatCannotBePlayedNeverStartsAndIsKeptForAnotherTime(string why)
    {
        m_Door.Object.SetActive(why != "target missing");
        m_Door.Interactable = why != "target asleep";
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, why != "switched off");
        string name = why == "row missing" ? "Airship" : Name;

        Assert.False(TutorialTrigger.Trigger($"unlock_feature_{name}"));
        Assert.Equal((false, 0), (PopupTutorialMask.m_IsTutShowing, UserData.GetDataInt($"tut_{name}")));
    }

    [Theory]
    [InlineData("escape")]
    [InlineData("vanishes")]
    [InlineData("leaves the view")]
    [InlineData("next never comes")]
    public void NobodyIsLeftBehindTheMask(string how)
    {
        Begin();
        m_Door.Click = null;
        if (how == "escape") Controls.Tap(Key.Escape);
        if (how == "vanishes") m_Door.Object.Destroy();
        if (how == "leaves the view") m_Door.Position = new Vector2(2000, 0);
        if (how == "next never comes") Controls.Click(m_Door);

        Seconds(0.4f);
        Assert.True(Controls.Click(m_Other));
        PlayUntil(() => IsDone && !TutorialMgr.IsRunning, 2);
    }

    [Fact]
    public void ItMakesWayForABoxAndGoesOnAfterwards()
    {
        Begin();
        PopupMessage.Show("Something has happened.");
        Seconds(5);
        Assert.Equal((PopupMessage.instance, false), (PopupManager.Top, IsDone));

        PopupMessage.Dismiss();
        PlayUntil(() => Target == m_Door, 1);
    }

    [Fact]
    public void TheWaitOfASkippedTutorialDoesNotPushTheNextOneOn()
    {
        Begin();
        Controls.Click(m_Door);
        Frames(3);
        TutorialMgr.Skip();

        Assert.True(TutorialMgr.ShowTutorial("PlayStory"));
        Seconds(2);
        Assert.True(TutorialMgr.IsRunning);
    }

    [Fact]
    public void WordsOnlyGoOnAndDoNotPressTheLastButtonAgain()
    {
        m_Door.Object.Name = "btnDailyEvent";
        Assert.True(TutorialMgr.ShowTutorial("Arena"));
        PlayUntil(() => Target == m_Door, 1);

        for (int tap = 0; tap < 2; tap++)
        {
            Assert.True(TutorialMgr.IsRunning);
            Controls.Click(m_Door.Rect.CanvasCenter);
            Seconds(0.7f);
        }
        Assert.Equal((1, false), (m_Pressed.Count, TutorialMgr.IsRunning));
    }

    [Fact]
    public void WhoGoesByKeysAnswersWordsWithEnterAndIsThenShownTheWay()
    {
        m_Door.Object.Name = "BtnBattle";
        Tap(Key.Down);
        Assert.True(TutorialMgr.ShowTutorial("PlayStory"));
        Seconds(1);
        Tap(Key.Enter);
        PlayUntil(() => Target == m_Door, 1);
    }

    [Fact]
    public void AChangeOfSceneThatTakesTheTargetAwayEndsIt()
    {
        Begin();
        PlanStory();
        SceneStoryMode.Open();
        PlayUntil(() => InGameManager.Battle is not null && !TutorialMgr.IsRunning);
        Assert.False(PopupTutorialMask.m_IsTutShowing);
    }

    [Fact]
    public void ATriggerThatWaitsFiresOnceAndTellsWhoAskedBeforehand()
    {
        List<string> told = [];
        TutorialMgr.SetupCallback(() => told.Add("start"), () => told.Add("end"));
        TutorialTrigger.pending_home_trigger = "unlock_feature_Patrol";
        Assert.Equal((false, true), (TutorialTrigger.TriggerMissionScene(), TutorialTrigger.TriggerHome()));
        TutorialMgr.Skip();
        Assert.True(TutorialMgr.ShowTutorial(Name));
        TutorialMgr.Skip();

        Assert.Equal(["start", "end"], told);
        Assert.Equal("", TutorialTrigger.pending_home_trigger);
    }

    [Fact]
    public void AStepIsRepeatedAndItsContinueButtonPressesTheTarget()
    {
        Rewrite(..1, step => step.data = new DBTutorialActionData { repeat_action = 2, btn_con = 1 });
        Begin();
        for (int showing = 0; showing < 2; showing++)
        {
            PlayUntil(() => Target == m_Door, 1);
            Seconds(0.3f);
            Click("btnContinue");
        }
        PlayUntil(() => Target == m_Receive, 3);
        Assert.Equal(["btnPatrol", "btnPatrol"], m_Pressed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStepOfAnotherSceneWaitsForItAndEndsThereIfItsTargetIsMissing(bool hasTarget)
    {
        Rewrite(1.., step => step.scene = "next");
        Template.Define($"Scenes/Next{hasTarget}", $"""<Canvas><Button name="m_ImgReceive" size="100" active="{hasTarget}"/></Canvas>""");
        Begin();
        Controls.Click(m_Door);
        Seconds(5);
        Assert.True(TutorialMgr.IsRunning && Target is null);

        Scenes.Load($"Next{hasTarget}");
        Seconds(5);
        Assert.Equal((hasTarget, !hasTarget), (Target is not null, IsDone));
    }

    [Theory]
    [InlineData("silver_chest_check_gem", 100000, "btnPatrol")]
    [InlineData("silver_chest_check_gem", 0, "btnOpenAdsSilver")]
    [InlineData("check_equip_alchemy", 0, null)]
    public void ASpecialStepPointsWhereThisPlayerCanGo(string tag, int ruby, string? target)
    {
        m_Other.Object.Name = "btnOpenAdsSilver";
        Data.ruby = ruby;
        Rewrite(..1, step => step.data = new DBTutorialActionData { special_tag = tag });
        Assert.True(TutorialMgr.ShowTutorial(Name));
        Seconds(0.5f);
        Assert.Equal((target, target is null), (Target?.Object.Name, IsDone));
    }

    [Theory]
    [InlineData("pressed", 1)]
    [InlineData("waited out", 0)]
    [InlineData("vanishes", 0)]
    public void TheFramedStepLetsOnlyItsControlBePressedAndAlwaysHasAWayOut(string how, int presses)
    {
        PopupTutorialMask2.getInstance().ShowDelay("btnPatrol", canSkip: false);
        Seconds(0.5f);
        Controls.Click(m_Other.Rect.CanvasCenter);
        Tap(Key.Escape);
        Assert.True(Toast.IsOpen && PopupTutorialMask2.IsOpen);

        if (how == "pressed") Click(m_Door);
        else if (how == "vanishes") m_Door.Object.Destroy();
        else Seconds(5);
        if (how == "waited out") Tap(Key.Escape);
        Frames(2);
        Assert.Equal((false, presses), (PopupTutorialMask2.IsOpen, m_Pressed.Count));
    }

    [Fact]
    public void TheDialogNamesThePlayerAsTypedAndOffersToGoOnAfterItsWait()
    {
        MyFirebase.Override(MyFirebase.TIME_TUTORIAL_NEXT, 1);
        DBHelper.GetPlayer()?.username = "<b>Mira";
        PopupTutorialDialog.getInstance().Show("Hello, @player_name@.", canSkip: true);
        Assert.Equal($"Hello, {Markup.Neutral("<b>Mira")}.", Part<Label>("txtDialog").Text);
        Assert.Equal((false, true), (Shows("btnNext"), Shows("btnSkip")));

        Seconds(2);
        Click("btnNext");
        Assert.False(PopupTutorialDialog.IsOpen);
    }

    static void Rewrite(Range steps, Action<DBTutorialAction> change)
    {
        foreach (var step in DBHelper.GetTutorialActions(DBHelper.GetTutorialByNameCode(Name)?.tutorialId ?? 0).Take(steps))
        {
            change(step);
            DBService.getInstance().UpdateItem(step);
        }
    }

    void Begin()
    {
        Assert.True(TutorialTrigger.Trigger("unlock_feature_Patrol"));
        PlayUntil(() => Target == m_Door, 1);
    }

    Button Add(string name, float y)
    {
        var button = new SceneObject(name, m_Screen).Add<Button>();
        button.Rect.Size = new Vector2(200, 88);
        button.Position = new Vector2(0, y);
        button.Click = () => m_Pressed.Add(name);
        return button;
    }
}
