using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Social;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;
using static Gildrun.Meta.Home.SceneHome;

namespace Gildrun.Tests;

/// <summary>Where Back leads after one page has sent the player to another.</summary>
public sealed class DetourTests : HomeTest
{
    public DetourTests()
    {
        Await(new Reach(20).Give(), 120);
        GoHome();
        TurnOffersAway();
        Assert.Equal("Battle", Here);
    }

    static void Tap(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            Controls.Tap(key);
            Seconds(0.7f);
        }
    }

    static string? Marked => Focus.IsShown ? Focus.Selected?.Object.Name : null;

    static string Here => PopupManager.Top?.GetType().Name ?? $"{Hub.m_CurHomeSubScreen}";

    [Fact]
    public void AQuestsGoLeadsToTheShelfAndBackToItsTabAndAnotherTabForgetsIt()
    {
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly);
        Go(nameof(WeeklyQuestVariable.OpenChest));
        Assert.Equal("Shop", Here);
        Escape();
        Assert.Equal((nameof(PopupDailyQuest), PopupDailyQuest.Tab.Weekly), (Here, PopupDailyQuest.getInstance().currentTab));
        Assert.Equal(HomeSubScreen.Battle, Hub.m_CurHomeSubScreen);

        Go(nameof(WeeklyQuestVariable.OpenChest));
        Press("BtnLoadout");
        Escape();
        Assert.Equal("Battle", Here);

        // A popup has been left when it closes, and the tab below it, too.
        PopupDailyQuest.Open();
        Go(nameof(WeeklyQuestVariable.MergeEquipment));
        Assert.Equal((nameof(PanelFuse), HomeSubScreen.Loadout), (Here, Hub.m_CurHomeSubScreen));
        Escape();
        Assert.Equal((nameof(PopupDailyQuest), HomeSubScreen.Battle), (Here, Hub.m_CurHomeSubScreen));
        Escape();
        Assert.Equal("Battle", Here);

        static void Go(string variable)
        {
            Seconds(0.5f);
            Some(QuestSign.Of(variable).Way)();
            Seconds(0.6f);
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(1, true)]
    public void ByKeysTheLastStepBackEndsOnTheDoorThatHeCameFrom(int pages, bool isOtherScene)
    {
        Tap(Key.Down);
        Focus.Selected = Shown("btnMail");
        Tap(Key.Enter);
        if (pages == 2) PopupDailyQuest.Open();
        Tap(Key.Down);
        if (isOtherScene) GoFromPopup(SceneShop.OpenScene);
        else GameFeaturesUtils.GoFromPopup(GameFeature.Shop);
        Arrive();
        Tap(Key.Down, Key.Down);

        for (int page = 0; page <= pages; page++)
        {
            Tap(Key.Escape);
            Arrive();
        }
        Assert.Equal(("Battle", "btnMail"), (Here, Marked));

        void Arrive()
        {
            Seconds(0.6f);
            PlayUntil(() => !Scenes.IsChanging, 20);
            Seconds(0.6f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoComesBackToAListFindsItsRowsWhereHeLeftThem(bool isFestival)
    {
        if (isFestival)
        {
            FestivalStage.Open();
            PopupSeasonEventSpin.Open().ShowTab(PopupSeasonEventSpin.EventTab.DailyQuest);
        }
        else
        {
            PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement);
        }
        Seconds(0.6f);
        List().Scrolled = new(0, 300);
        Seconds(0.2f);
        var before = Rows();
        GameFeaturesUtils.GoFromPopup(GameFeature.Shop);
        Seconds(0.6f);
        Assert.Equal("Shop", Here);

        // What can be claimed meanwhile would be on top of a list that opens.
        var last = QuestBook.Achievements.Quests.Last(quest => !QuestBook.Achievements.IsReached(quest));
        QuestBook.Achievements.Raise(last.variable, last.value);
        Escape();
        Seconds(0.6f);
        Assert.NotEmpty(before);
        Assert.Equal(before, Rows());

        static ScrollView List() => Some(PopupManager.Top).Object.GetAllInChildren<ScrollView>().Single(view => view.IsLive);

        static List<(string, float)> Rows() => [.. List().Object.GetAllInChildren<QuestCell>()
            .Where(cell => cell.IsLive && List().Rect.CanvasArea.Overlaps(Some(cell.Object.Get<Rect>()).CanvasArea))
            .Select(cell => (Some(cell.Object.GetInChildren<Label>()).Text, MathF.Round(Some(cell.Object.Get<Rect>()).CanvasCenter.Y)))
            .Order()];
    }

    [Theory]
    [InlineData(3)]
    [InlineData(9)]
    public void ByKeysHeComesBackToTheRowThatLedAway(int rows)
    {
        Tap(Key.Down);
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement);
        Seconds(0.6f);
        for (int row = 0; row < rows || Focus.Selected is not Button { Matters: true }; row++) Tap(Key.Down);
        var left = Row();
        Tap(Key.Enter);
        SeeThrough(() => Here != nameof(PopupDailyQuest));
        Escape();
        Seconds(0.6f);
        Assert.Equal((nameof(PopupDailyQuest), left), (Here, Row()));

        static string? Row() => Focus.Selected?.Object.GetInParent<QuestCell>()?.Object.GetInChildren<Label>()?.Text;
    }

    [Fact]
    public void FromASmallGameAndWhatItsQuestsAskForEachStepLeadsBackToTheEventsPage()
    {
        Press("btnDailyEvent");
        var page = PopupDailyEvent.getInstance();
        page.ScrollToCategory(DailyEventCategory.Monopoly);
        Press("btnPlay", page.Object.GetInChildren<MiniEventMonopoly>()?.Object);
        SeeThrough(() => PopupManager.Top is PopupMonopoly);
        PopupMonopoly.getInstance().ClickMissions();
        ShopDoor.EnterFromPopup(ShopCategory.Chest);
        Seconds(0.6f);
        Assert.Equal("Shop", Here);

        Escape();
        Assert.Equal((nameof(PopupMonopoly), true), (Here, PopupMonopoly.getInstance().IsShowingMissions));
        Escape();
        Assert.Equal((nameof(PopupMonopoly), false), (Here, PopupMonopoly.getInstance().IsShowingMissions));
        Escape();
        Assert.Equal(nameof(PopupDailyEvent), Here);
        Assert.True(Canvas.Reaches(Some(Shown("btnPlay", page.Object.GetInChildren<MiniEventMonopoly>()?.Object)).Rect));
        Escape();
        Assert.Equal("Battle", Here);
        Escape();
        Assert.Equal(nameof(PopupMessage), Here);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void ByKeysWhoIsSentToTheMineBeginsWithItsFreeRunsOrTheWayOut(int freeRuns)
    {
        State.gold_mine_play_time = freeRuns;
        Press("btnDailyEvent");
        Escape();
        Tap(Key.Down);
        GameFeaturesUtils.GoToFeature(GameFeature.GoldMine);
        Seconds(1);
        var marked = Focus.Selected as Button;
        Assert.Equal((freeRuns > 0, freeRuns == 0), (marked?.Object.GetInParent<GoldMineMode>() is not null, marked?.Back));
    }

    [Fact]
    public void TheArenasCardLeadsToHeroesAndBackAndByKeysItBeginsWithTheArena()
    {
        ArenaDoor.Row.Enter();
        Seconds(0.6f);
        Controls.Tap(Key.Down);
        Seconds(0.2f);
        Assert.NotEqual("btnFindHeroes", Focus.Selected?.Object.Name);

        Press("btnFindHeroes");
        Assert.Equal("Shop", Here);
        Escape();
        Assert.Equal(nameof(PopupDailyEvent), Here);
        Assert.True(Canvas.Reaches(Some(Shown("btnFindHeroes")).Rect));
    }

    [Fact]
    public void WhoLacksSomethingComesBackToTheHeroHeWasRaising()
    {
        Press("BtnLoadout");
        GameFeaturesUtils.GoToFeature(GameFeature.UpgradeHero);
        var other = DBHelper.GetAllPlayersHeroModels().Last();
        PopupHeroes.getInstance().OnSelectHero(other);
        Shortage.Show(Price.Of(RewardType.rune, 99999));
        Seconds(0.6f);
        Press(PopupManager.Top!.Object.GetInChildren<ItemHowToGet>()!.Object.GetInChildren<Button>());
        Assert.Equal("Challenge", Here);
        Escape();
        Assert.Equal((nameof(PopupHeroes), other.m_NameCode), (Here, PopupHeroes.getInstance().Selected.m_NameCode));
        Escape();
        Assert.Equal("Loadout", Here);
    }

    [Fact]
    public void WhoLacksRubiesComesBackToThePageThatAskedForThem()
    {
        ComeBackTo(() => PopupBattlePass.Open().ShowTab(PopupBattlePass.TasksTab));
        ComeBackTo(() => PopupPatrol.Open());
        ComeBackTo(() => PopupPetMaterialShop.Open());
        ComeBackTo(() => PopupUserProfile.Open());
        PopupNewClanAction.Open();
        ComeBackTo(() => PopupCreateClan.Open().Object.GetInChildren<TextField>()!.Text = "Late Risers");
        Assert.Equal("Late Risers", PopupCreateClan.getInstance().Object.GetInChildren<TextField>()!.Text);
        Escape();
        Assert.Equal(nameof(PopupNewClanAction), Here);

        static void ComeBackTo(Action open)
        {
            while (PopupManager.Top is { } last and not PopupNewClanAction) last.Hide();
            open();
            Seconds(0.6f);
            string page = Here;
            Shortage.Show(Price.Ruby(9_999_999));
            Seconds(0.6f);
            Press(PopupManager.Top!.Object.GetInChildren<ItemHowToGet>()!.Object.GetInChildren<Button>());
            Assert.Equal("Challenge", Here);
            Escape();
            Assert.Equal(page, Here);
        }
    }

    [Fact]
    public void WhoLacksAMaterialIsLedToTheSparePieceWhoseLevelsGiveItBack()
    {
        var gloves = Some(DBHelper.GetEquipmentByNameCode("TravelerGloves"));
        while (EquipmentUtils.FindSpareWith(gloves.type) is { } spare) OfflineLogic.DoScrap(spare);
        string worn = HeroUtils.GetListEquipedEquipments().Single(piece => piece.GetTypeString() == gloves.type).m_Uid;
        Assert.DoesNotContain("Refund gear", WaysTo(RewardType.material, gloves.type));

        Outfit.Wear(gloves, rarity: null);
        Assert.Contains("Refund gear", WaysTo(RewardType.material, gloves.type));
        Press(PopupManager.Top!.Object.GetAllInChildren<ItemHowToGet>().Find(row => Words(row.Object).Contains("Refund gear"))!
            .Object.GetInChildren<Button>());
        Assert.Equal(nameof(PopupEquipmentScrap), Here);
        Assert.Equal(worn, EquipmentUtils.FindSpareWith(gloves.type)?.m_Uid);
        Escape();
        Assert.Equal("Battle", Here);

        Assert.Contains("Alchemist's Chest", WaysTo(RewardType.alchemy_stone, ""));

        static List<string> WaysTo(RewardType missing, string name)
        {
            Shortage.Show(Price.Of(missing, 99999, name));
            Seconds(1.2f);
            return Words(PopupManager.Top?.Object);
        }
    }

    [Fact]
    public void WhoLacksSomethingComesBackToThePetThatHeWasTraining()
    {
        Press("BtnLoadout");
        GameFeaturesUtils.GoToFeature(GameFeature.Pet);
        SeeThrough(() => PopupManager.Top is PopupPet);
        var pet = PetUtils.GetListedPets().Last();
        PetHelper.ClickPet(pet, isEquipped: false, PetSlot.none);
        PopupPetTrait.getInstance().Show(pet);
        Shortage.Show(Price.Of(RewardType.training_material, 99999));
        Seconds(0.6f);
        Press(PopupManager.Top!.Object.GetInChildren<ItemHowToGet>()!.Object.GetInChildren<Button>());
        SeeThrough(() => PopupManager.Top is PopupGraveyard);
        Escape();
        Assert.Equal((nameof(PopupPetTrait), pet.m_Uid), (Here, PopupPetTrait.getInstance().Pet?.m_Uid));
        Escape();
        Assert.Equal(nameof(PopupPetDetails), Here);
    }

    [Fact]
    public void BehindMoreEachDoorLeadsBackToMore()
    {
        Press("btnMore");
        Press("btnInventory");
        Assert.Equal(nameof(PopupInventory), Here);
        Escape();
        Assert.Equal(nameof(PopupMore), Here);
    }

    [Fact]
    public void ByKeysEachStepBackFromBehindMoreEndsOnTheDoorThatWasUsed()
    {
        Tap(Key.Left, Key.Up);
        Assert.Equal("btnMore", Marked);
        Tap(Key.Enter, Key.Right, Key.Left, Key.Enter);
        Assert.Equal(nameof(PopupInventory), Here);
        Escape();
        Assert.Equal((nameof(PopupMore), "btnInventory"), (Here, Marked));
        Escape();
        Assert.Equal(("Battle", "btnMore"), (Here, Marked));
    }

    [Fact]
    public void FromAnotherScenesHeaderBackLeadsToThatScene()
    {
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        UIHeader.getInstance().goToShopGem();
        PlayUntil(() => SceneHome.instance is not null && !Scenes.IsChanging, 20);
        TurnOffersAway();
        Seconds(0.6f);
        Assert.Equal("Shop", Here);
        Escape();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
    }

    [Fact]
    public void FromTheDungeonsAndFromABattleBackLeadsToTheirCardOnTheEventsPage()
    {
        Press("btnDailyEvent");
        Press("btnEnterDungeons");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        Seconds(1);
        Escape();
        SeeCard<DungeonMode>();

        ModeRules.Of(GameMode.GoldRush).GoHome();
        SeeCard<GoldMineMode>();
    }

    [Fact]
    public void TheQuestsOfAnEventLeadToTheirCardOnTheEventsPage()
    {
        Some(EventDeeds.Of(nameof(SeasonEventDailyQuestType.PlayGoldMine)).Way)();
        SeeCard<GoldMineMode>();
        Escape();
        Some(EventDeeds.Of(nameof(SeasonEventDailyQuestType.PlayBossRaid)).Way)();
        SeeCard<BossRaidMode>();
    }

    void SeeCard<T>() where T : EventCard
    {
        Seconds(1);
        PlayUntil(() => !Scenes.IsChanging && PopupManager.Top is PopupDailyEvent, 20);
        Seconds(0.6f);
        var card = Some(PopupDailyEvent.getInstance().Object.GetInChildren<T>());
        Assert.True(Canvas.Reaches(Some(card.Object.GetInChildren<Button>()).Rect));
    }

    [Fact]
    public void FromThePageThatLedToAnotherSceneBackLeadsToThatPage()
    {
        PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly);
        GoFromPopup(SceneWorld.Open);
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_WORLD && !Scenes.IsChanging, 20);
        Seconds(1);
        Escape();
        PlayUntil(() => SceneHome.instance is not null && !Scenes.IsChanging, 20);
        Seconds(0.6f);
        Assert.Equal((nameof(PopupDailyQuest), PopupDailyQuest.Tab.Weekly), (Here, PopupDailyQuest.getInstance().currentTab));
    }
}
