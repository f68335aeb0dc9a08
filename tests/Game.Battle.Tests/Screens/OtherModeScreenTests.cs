using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>The forms of the battle's screens that a story run never shows.</summary>
public sealed class OtherModeScreenTests : ScreenTest
{
    [Fact]
    public void InTheTowerOnlyRubiesReviveAndGivingUpAsksNothing()
    {
        bool skipped = false;
        RunData.GoOnAs(GameMode.Endless);
        Data.revive = 3;
        PopupRevive.getInstance().ShowEndless("Endless_1", null, null, () => skipped = true, 10, 0);
        Seconds(1);

        Assert.Equal((true, false, false), (Shows("m_BtnRuby"), Shows("m_BtnRevive"), Shows("m_BtnReviveAds")));
        Click("m_BtnGiveUp");
        Assert.True(skipped);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(0, 2, 1)]
    [InlineData(1, 2, 1.5f)]
    public void FromTheThirdPaidReviveOnASpenderPaysHalfMore(int purchases, int revives, float times)
    {
        int plain = RevivePrice.ForRun(GameMode.GoldRush, 1, reviveCount: 0);
        State.purchase_count = purchases;
        Assert.Equal((int)(plain * times), RevivePrice.ForRun(GameMode.GoldRush, 1, revives));
    }

    [Fact]
    public void TheTowersObjectiveListsItsBannedPerksAndTheNextObjectiveDoesNot()
    {
        RunData.m_ListPerkBan = [PerkType.Axe, PerkType.Boomerang];
        RunData.m_PerkLimit = 4;
        var objective = PopupMissionObjective.getInstance();
        objective.ShowTextEndless(null, 10);
        Assert.EndsWith(": 4", Part<Label>("m_Detail").Text);
        Assert.Equal(RunData.m_ListPerkBan, objective.Object.GetAllInChildren<PerkFace>().Select(face => face.m_PerkData.m_PerkName));

        objective.ShowTextDefense(3, null, 5);
        Assert.Contains("3", Part<Label>("m_Text").Text);
        objective.ShowTextBossSlayer(null, 5);
        Assert.Empty(objective.Object.GetAllInChildren<PerkFace>());
    }

    [Fact]
    public void AnEventsTokensAreDoubledOnceForAnAd()
    {
        RunData.GoOnAs(GameMode.Event);
        UIMissionComplete.getInstance().Show(true, 60, 1, 0, 1, Scene.m_CurMission, null, new OfferData { season_event_token = 7 });
        Seconds(5);
        WatchAd("btnDoubleToken");

        Assert.False(Shows("btnDoubleToken"));
        Assert.Equal(14, UIMissionComplete.getInstance().Object.GetInChildren<ItemReward>()?.data.count);
        Assert.Equal(1, State.count_bonus_token_clear);
    }

    [Fact]
    public void AnArenaCardIsRerolledOnceForAnAdAndThenForRubies()
    {
        RunData.GoOnAs(GameMode.Arena);
        var popup = PopupPerkLevelUp.getInstance();
        popup.Show(null);
        var card = popup.Cards.First();
        card.m_OnClickRerollAds = rerolled => rerolled.m_CountReRollAds++;
        Seconds(1);
        Assert.False(Shows("m_Partners"));
        Click("m_RerollAds");
        Assert.True(popup.CanChoose);

        foreach (int bought in new[] { 0, 1, RerollPrice.MostRerolls })
        {
            card.m_CountRerollRuby = bought;
            card.UpdateArenaBtnStatus();
            Seconds(1);
            Assert.Equal((false, bought < RerollPrice.MostRerolls), (Shows("m_RerollAds"), Shows("m_RerollRuby")));
            Assert.Equal($"{RerollPrice.After(bought)}", Part<Label>("m_TxtRerollPrice").Text);
        }
    }

    [Theory]
    [InlineData("m_BtnHome", SceneConfig.SCENE_HOME)]
    [InlineData("BtnHero", SceneConfig.SCENE_EQUIPMENT)]
    [InlineData("m_BtnReplay", SceneConfig.SCENE_STORY_MODE)]
    public void TheGameOverScreenOffersItsWaysAfterItsWordEvenInAPause(string button, string scene)
    {
        InGameManager.PauseGame();
        UIGameOver.Open();
        Assert.Equal((true, false), (Shows("txtGameOver"), Shows("layoutAction")));
        Seconds(1);
        Click(button);
        Seconds(1);
        Assert.Equal((false, scene), (UIGameOver.IsOpen, Scenes.Current));
    }

    [Fact]
    public void AStarTellsOnlyItsLatestState()
    {
        var star = Template.Load("StarInGame")?.Instantiate<StarInGame>(Scene.mainGameUI.Object);
        Assert.NotNull(star);
        star.SetQuestState(StarInGame.QuestState.Fail);
        star.SetQuestState(StarInGame.QuestState.Finish);
        Assert.Equal((true, false), (star.Object.Find("m_Check")?.Active, star.Object.Find("m_Cross")?.Active));
    }
}
