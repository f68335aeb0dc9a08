/*
 * Plays a clan's member and then its leader. Go joins a clan, talks, visits its pages and leaves,
 * after which Found makes a new clan and Lead tries the tools of its head before giving it up.
 * Arrive and AnswerMessages clear away the messages between the steps, since an open dialog would
 * stand before the next button. Two visits depend on the day, the gift and the expedition, and
 * take whichever way they find.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Social;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Joins a clan, looks around, talks and buys in it, opens the page of the day's expedition, leaves, and founds a clan to lead.</summary>
public sealed class ClanTour : TourArea
{
    const string OwnClan = "Lanterns";

    public override string Name => "clans";

    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupNewClanAction>("btnClanMode");
        await tour.Open<PopupJoinClan>("btnJoin");
        await tour.Open<PopupClanJoinInfo>("btnGoTo");
        await tour.Press("btnJoin");
        await Arrive(tour, "clan");
        await Talk(tour);
        await LookAround(tour);

        // The clan has to be left before Found, which sets out from the same dialog for players
        // without a clan.
        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Open<PopupGiveUp>("btnLeave");
        await tour.Press("m_BtnLeft");
        await AnswerMessages(tour);
        await Found(tour);
    }

    /// <summary>
    /// Messages are closed first, because arrival counts only when no dialog is open and the change
    /// of scene is over.
    /// </summary>
    static async Task Arrive(Tour tour, string place)
    {
        await AnswerMessages(tour);
        await tour.Reach(place, () => Scenes.Current == SceneConfig.SCENE_GUILD && Canvas.TopDialog is null && !Scenes.IsChanging);
    }

    static async Task AnswerMessages(Tour tour)
    {
        // Messages may come a moment after the press, so a second passes before the look; then all
        // that are open are closed, be it none or several.
        await Later.RealSeconds(1);
        while (PopupMessage.IsOpen) await tour.Back();
    }

    static async Task Talk(Tour tour)
    {
        await tour.Open<PopupClanChat>("btnChat");
        Controls.Type("Hello, everybody!");
        // Gives the typed line a frame to arrive before it is sent.
        await Later.NextFrame();
        await tour.Press("btnSend");
        // Searches the labels on show for a part of the line, so it does not matter how the chat
        // frames it.
        await tour.Reach("a line said", () => SceneObject.FindAll<Label>().Any(label => label.IsLive && label.Text.Contains("Hello")));
        await tour.Press("btnGifts");
        await tour.Open<PopupClanSendGift>("btnShare");
        await tour.Back();
        await tour.Press("btnGifts");
        await tour.Open<PopupClanReceiveGift>("btnTakeGift");
        await TakeGift(tour);
        await tour.Back();
        await tour.Back();
    }

    // There is not one on every day.
    static async Task TakeGift(Tour tour)
    {
        await Later.RealSeconds(1);
        // Takes the first cell that a press can really reach, and gives null when there is none.
        var gift = SceneObject.FindAll<ItemSelectWrapper>().Find(cell => Canvas.Reaches(cell.Get<Rect>()!));
        // Noted either way, so that the tour's record tells whether a gift was there or this
        // stretch was passed over.
        tour.Line["gift"] = gift is not null;
        if (gift is null) return;

        // The check below expects exactly one more piece of equipment, so the count is taken
        // before the press.
        int gear = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
        await tour.Press(gift.Object.Name);
        await tour.Press("btnGift");
        await tour.LetBotPlay("the gift's end", () => Canvas.TopDialog?.Get<PopupClanReceiveGift>() is not null);
        tour.Expect(DBHelper.GetList<DBPlayerEquipmentItem>().Count == gear + 1, "the gift in the bag");
    }

    static async Task Buy(Tour tour)
    {
        await tour.Open<PopupClanShop>("btnClanShop");
        var state = DBHelper.State;
        // Passes over buttons that look switched off, whose wares cannot be bought.
        await tour.Press("m_BtnBuy", button => button is Button { Look: not "off" });
        await tour.LetBotPlay("the ware's end", () => Canvas.TopDialog?.Get<PopupClanShop>() is not null);
        // Adds up the purchases of all wares, so it holds only if nothing was bought before: one
        // earlier purchase would make it 2.
        tour.Expect(state.clan_data.clan_shop_buy.Values.Sum() == 1, "one ware bought");
        await tour.Back();
    }

    static async Task SeeExpedition(Tour tour)
    {
        await tour.Press("btnExpedition");
        // Several pages share this beginning of a name, and any of them will do; only the boss
        // battle has the two rankings to visit.
        await tour.Reach("expedition", () => Tour.Place.StartsWith("PopupClanExpedition"));
        if (PopupClanExpeditionBossBattle.IsOpen)
        {
            await tour.Open<PopupClanExpeditionRanking>("btnRanking");
            await tour.Back();
            await tour.Open<PopupClanExpeditionMemberRanking>("btnMembers");
            await tour.Back();
        }
        await tour.Back();
    }

    // Only a Monday leaves the choice.
    static async Task ChooseDifficulty(Tour tour)
    {
        await tour.Press("btnExpedition");
        await tour.Reach("own expedition", () => Tour.Place.StartsWith("PopupClanExpedition"));
        if (PopupClanExpeditionPrepare.IsOpen)
        {
            await tour.Press("m_EliteToggle");
            // Closes the page and opens it again, so that the toggle is read from a fresh page and
            // not from the one just pressed.
            await tour.Back();
            await tour.Open<PopupClanExpeditionPrepare>("btnExpedition");
            tour.Expect(SceneObject.FindAll<Toggle>().Exists(toggle => toggle.Object.Name == "m_EliteToggle" && toggle.IsOn), "the choice kept");
        }
        // Closes the expedition's page whichever it was, as both ways end with one open.
        await tour.Back();
    }

    static async Task LookAround(Tour tour)
    {
        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Open<PopupClanContribute>("btnContribute");
        await tour.Press("m_BtnBuy");
        // The contribution may answer with a message, which must go before the step back can close
        // the page itself.
        await AnswerMessages(tour);
        await tour.Back();
        await tour.Open<PopupClanPerk>("btnPerks");
        await tour.Back();
        await tour.Open<PopupClanMemberInfo>(nameof(ClanMemberInfo));
        await tour.Back();
        // The member's page is closed by the step before, and this one closes the clan's, so that
        // Buy starts in the clan's scene.
        await tour.Back();
        await Buy(tour);
        await SeeExpedition(tour);
    }

    static async Task Found(Tour tour)
    {
        // Leaving the clan ends in the home scene, but not at once; the bot deals with what comes
        // between.
        await tour.LetBotPlay("the way home", () => Scenes.Current == SceneConfig.SCENE_HOME);
        await tour.SettleAtHome();
        await tour.Open<PopupNewClanAction>("btnClanMode");
        await tour.Open<PopupCreateClan>("btnCreate");
        await tour.Open<PopupClanChooseAvatar>("btnEmblem");
        await tour.Press("btnChoose");
        // The field is pressed first so that the typing goes into it.
        await tour.Press("m_ClanName");
        Controls.Type(OwnClan);
        await Later.NextFrame();
        await tour.Press("m_BtnCreate");
        await Arrive(tour, "own clan");
        await Lead(tour);
    }

    static async Task Lead(Tour tour)
    {
        await ChooseDifficulty(tour);
        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Press("m_BtnManageTools");
        await tour.Open<PopupClanJoinRequest>("m_BtnRequestList");
        await tour.Back();
        await tour.Open<PopupClanManagement>("m_BtnManagement");
        await tour.Back();
        await tour.Open<PopupClanRename>("m_BtnRename");
        // Closed without a new name; this visit is only to see the dialog.
        await tour.Press("BtnClose");
        await tour.Open<PopupClanSettings>("m_BtnClanSettings");
        // Giving up the lead asks through the same dialog and button as leaving did in Go, and
        // also ends at home.
        await tour.Open<PopupGiveUp>("btnRetire");
        await tour.Press("m_BtnLeft");
        await AnswerMessages(tour);
        await tour.SettleAtHome();
        // After the contribution and the founding, the balance must not have sunk below zero.
        tour.Expect(DBHelper.CurrentGameData.ruby >= 0, "rubies left");
    }
}
