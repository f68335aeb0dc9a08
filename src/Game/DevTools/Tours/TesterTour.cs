/*
 * Walks the whole tester panel by way of Tour's presses and waits, so a step that cannot be taken
 * throws and ends the area, while a wrong value in SetAll is only noted as a failure. The order in
 * Go matters, because each step starts from what the one before left on the screen. BecomeTester
 * has to bring up the panel first, and Page needs a page already open, since it presses back
 * before it opens the next. Command starts by unfolding the panel, so it is used only after
 * BtnCollapse has been pressed.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Testers;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A tester's way: the code, every command and value of the panel, and a run won and lost by its buttons.</summary>
public sealed class TesterTour : TourArea
{
    const int World = 20;

    public override string Name => "tester";

    static UITestGame Panel => UITestGame.getInstance();

    public override async Task Go(Tour tour)
    {
        await BecomeTester(tour);
        await PressAll(tour, Panel.Object.FindBelow("m_LayoutMain")!);
        UserData.SetBestWorld(World);
        await SetAll(tour);
        await Page(tour, "OnClickTestAd", "m_LayoutTestAds");
        await Page(tour, "OnClickShowLocalNotiPanel", "m_LayoutTestLocalNoti");
        await tour.Press("BtnCollapse");
        await SeeOffers(tour);
        await Fight(tour);
        await TryWeapons(tour);
        await Command(tour, nameof(UITestGame.OnClickTestBounce));
        await tour.Reach("the bouncing bullet", () => Scenes.Current == SceneConfig.SCENE_TEST_BOUNCE && !Scenes.IsChanging);
        await tour.Press("OnClickBackHome");
        await tour.SettleAtHome();
        await Command(tour, nameof(UITestGame.OnClickResetEventData));
        // The splash has to be seen before SettleAtHome is called, or the old home, still at rest,
        // could pass for the new one.
        await tour.LetBotPlay("the new start", () => Scenes.Current == SceneConfig.SCENE_SPLASH);
        await tour.SettleAtHome();
        Panel.Hide();
    }

    static async Task SeeOffers(Tour tour)
    {
        await tour.SettleAtHome();
        Panel.OnEnableAllShopItems(true);
        PopupLimitedOffer.Open();
        await tour.See<PopupLimitedOffer>();
        await tour.SettleAtHome();
        // Switched off again only after SettleAtHome has left the popup, so the offers are seen
        // while every shop item is enabled.
        Panel.OnEnableAllShopItems(false);
    }

    static async Task TryWeapons(Tour tour)
    {
        await Command(tour, nameof(UITestGame.OnClickTestWeapons));
        await tour.Reach("the weapon test", () => InGameManager.Battle is SceneTestWeapon { MISSION_STARTED: true }, withBot: true);
        await tour.LetBotPlay("the pause", () =>
        {
            // Escape is tapped at most once in 30 frames and only while no dialog is on top, so
            // that a second tap does not close the pause that the first one opened.
            if (Canvas.TopDialog is null && Clock.Frame % 30 == 0) Controls.Tap(Key.Escape);
            return PopupSettingInGame.IsOpen;
        });
        await tour.See<PopupSettingInGame>();
        await tour.Open<PopupMessage>("m_BtnExitBattle");
        await tour.Press("m_BtnLeft");
        await tour.SettleAtHome();
    }

    static async Task Command(Tour tour, string name)
    {
        Controls.Click(Panel.Object.FindBelow("m_PanelCollapse")!.Get<Rect>()!.CanvasCenter);
        await tour.Reach("the panel again", () => Panel.Object.FindBelow("m_PanelExpand")!.Active);
        // Press takes only a control that the canvas reaches, so a button left out of view would
        // use up the step's patience and end the tour.
        await ScrollTo(name);
        await tour.Press(name);
    }

    static async Task BecomeTester(Tour tour)
    {
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupGiftCode>("btnGiftCode");
        // No field is pressed before the typing, so this relies on the popup's field already
        // taking the keys. The frame after it lets the letters arrive before the code is redeemed.
        Controls.Type(BuildConfigs.NullableInstance.TESTER_GIFT_CODE);
        await Later.NextFrame();
        await tour.Press("btnRedeem");
        await tour.See<PopupMessage>();
        await tour.Press("m_BtnMiddle");
        await tour.Reach("the panel", () => UITestGame.IsShown);
    }

    // Those that lead elsewhere have their own steps.
    static async Task PressAll(Tour tour, SceneObject page)
    {
        // The button objects bear the names of UITestGame's handlers, which is why nameof can both
        // exclude them here and press them elsewhere.
        string[] elsewhere =
        [
            nameof(UITestGame.OnClickResetEventData), nameof(UITestGame.OnClickTestAd), nameof(UITestGame.OnClickShowGameDataPanel),
            nameof(UITestGame.OnClickShowLocalNotiPanel), nameof(UITestGame.OnClickTestWeapons), nameof(UITestGame.OnClickTestBounce),
        ];
        // The list is copied before the first press, so buttons that a press adds or removes do
        // not disturb the loop.
        foreach (var button in page.GetAllInChildren<Button>().Where(button => !elsewhere.Contains(button.Object.Name)).ToList())
        {
            button.Object.GetInParent<ScrollView>()?.JumpTo(button.Rect);
            await Later.NextFrame();
            await tour.Press(button.Object.Name);
        }
    }

    static async Task Page(Tour tour, string door, string page)
    {
        // The doors stand on the main page, so the page that is open now is left first.
        await tour.Press("m_BtnBack");
        await ScrollTo(door);
        await tour.Press(door);
        await tour.Reach(page, () => Panel.Object.FindBelow(page)!.Active);
    }

    static async Task ScrollTo(string name)
    {
        var button = Panel.Object.FindBelow(name)!.Get<Button>()!;
        button.Object.GetInParent<ScrollView>()?.JumpTo(button.Rect);
        await Later.NextFrame();
    }

    // Each number becomes one more by its own button, and must then stand in the save.
    static async Task SetAll(Tour tour)
    {
        // The main page is still open here, so this goes in without the press on m_BtnBack with
        // which Page begins.
        await ScrollTo(nameof(UITestGame.OnClickShowGameDataPanel));
        await tour.Press(nameof(UITestGame.OnClickShowGameDataPanel));
        await tour.Reach("m_LayoutTestGameData", () => Panel.Object.FindBelow("m_LayoutTestGameData")!.Active);
        var list = Panel.Object.FindBelow("m_Rows")!.Get<RecyclingList>()!;
        // The count is read only once the list is ready, as it sets how many rows the loop visits.
        await Later.Until(() => list.IsInitialized);
        tour.Line["values"] = list.Count;
        for (int index = 0; index < list.Count; index++)
        {
            list.ScrollTo(index);
            await Later.NextFrame();
            // Cells are reused as the list scrolls, so the field is looked up only after its row
            // has been scrolled to and a frame has passed. Rows without a live number field are
            // skipped.
            if (FieldAt(list, index) is not { IsLive: true } field) continue;

            // A row that shows 7 gets 8 written into it, its button is clicked, and the row must
            // then still read 8. The text has to be a whole number, or int.Parse throws.
            string wanted = $"{int.Parse(field.Text) + 1}";
            field.Text = wanted;
            var button = list.CellAt(index)!.FindBelow("m_BtnSet")!.Get<Button>()!;
            // Read before the click, so the choice does not depend on what the click does to the
            // row. Buttons with another caption are clicked too, but their value is not checked.
            bool sets = button.Caption!.Term == "Tester/set";
            await tour.Await($"the button of row {index}", () => Controls.Click(button));
            await Later.RealSeconds(0.1f);
            // The field is fetched anew in case the list has rebuilt its cells. A mismatch is
            // noted and the loop goes on.
            if (sets) tour.Expect(FieldAt(list, index)?.Text == wanted, $"row {index} to become {wanted}");
        }
    }

    /// <summary>
    /// Gives null when the row has no cell or the cell no such field; SetAll then skips the row, or
    /// fails its check instead of throwing.
    /// </summary>
    static TextField? FieldAt(RecyclingList list, int index) => list.CellAt(index)?.FindBelow("m_Value")?.Get<TextField>();

    static async Task Fight(Tour tour)
    {
        await tour.SettleAtHome();
        // The first fight takes a weapon and a perk before it is won, the second is lost straight
        // away.
        foreach (bool wins in (bool[])[true, false])
        {
            SceneHome.StartMissionStoryMode(DBHelper.GetWorldByIndex(1)!);
            await tour.LetBotPlay("a fight", () => InGameManager.Battle is { MISSION_STARTED: true });
            UITestInGame.TryOpen();
            if (wins)
            {
                await Pick<PopupTestWeapon>(tour, nameof(UITestInGame.OnClickTestWeapon));
                await Pick<PopupTestPerk>(tour, nameof(UITestInGame.OnClickTestPerk));
            }
            await PressInFight(tour, wins ? nameof(UITestInGame.OnClickTestWin) : nameof(UITestInGame.OnClickTestLose));
            await tour.LetBotPlay("the result", () => UIMissionComplete.IsOpen || UIGameOver.IsOpen);
            UITestInGame.Dismiss();
            await tour.SettleAtHome();
        }
    }

    // The fight goes on meanwhile, and may ask for a perk at any time.
    static Task PressInFight(Tour tour, string name) => tour.LetBotPlay(name, () => Canvas.TopDialog is null
        && UITestInGame.instance?.Object.FindBelow(name)?.Get<Button>() is { } button && Canvas.Reaches(button.Rect) && Controls.Click(button));

    static async Task Pick<T>(Tour tour, string button) where T : PerkPicker<T>
    {
        await PressInFight(tour, button);
        await tour.See<T>();
        var card = PerkPicker<T>.getInstance().Cards[0];
        // The bot stays out of this wait and the one before it, since it answers dialogs and could
        // deal with the picker before the first card is clicked.
        await tour.Await("the first card", () => Controls.Click(card.Get<Button>()!));
        // Waits for the pause to lift as well as for the picker to close, so the next press meets
        // a running fight.
        await tour.LetBotPlay("the fight to go on", () => !PerkPicker<T>.IsOpen && !InGameManager.IS_PAUSE);
    }
}
