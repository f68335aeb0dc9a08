using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Joins a clan, looks around and talks in it, leaves it, and founds one.</summary>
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

        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Press("btnLeave");
        await AnswerMessages(tour);
        await Found(tour);
    }

    static async Task Arrive(Tour tour, string place)
    {
        await AnswerMessages(tour);
        await tour.Reach(place, () => Scenes.Current == SceneConfig.SCENE_GUILD && Canvas.TopDialog is null && !Scenes.IsChanging);
    }

    static async Task AnswerMessages(Tour tour)
    {
        await Later.RealSeconds(1);
        while (PopupMessage.IsOpen) await tour.Back();
    }

    static async Task Talk(Tour tour)
    {
        await tour.Open<PopupClanChat>("btnChat");
        Controls.Type("Hello, everybody!");
        await Later.NextFrame();
        await tour.Press("btnSend");
        await tour.Reach("a line said", () => SceneObject.FindAll<Label>().Any(label => label.IsLive && label.Text.Contains("Hello")));
        await tour.Press("btnGifts");
        await tour.Open<PopupClanSendGift>("btnShare");
        await tour.Back();
        await tour.Press("btnGifts");
        await tour.Open<PopupClanReceiveGift>("btnTakeGift");
        await tour.Back();
        await tour.Back();
    }

    static async Task LookAround(Tour tour)
    {
        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Open<PopupClanContribute>("btnContribute");
        await tour.Press("m_BtnBuy");
        await AnswerMessages(tour);
        await tour.Back();
        await tour.Open<PopupClanPerk>("btnPerks");
        await tour.Back();
        await tour.Open<PopupClanMemberInfo>(nameof(ClanMemberInfo));
        await tour.Back();
        await tour.Back();
        await tour.Open<PopupClanShop>("btnClanShop");
        await tour.Back();
        await tour.Press("btnExpedition");
        await tour.Reach("expedition", () => Tour.Place.StartsWith("PopupClanExpedition"));
        await tour.Back();
    }

    static async Task Found(Tour tour)
    {
        await tour.LetBotPlay("the way home", () => Scenes.Current == SceneConfig.SCENE_HOME);
        await tour.SettleAtHome();
        await tour.Open<PopupNewClanAction>("btnClanMode");
        await tour.Open<PopupCreateClan>("btnCreate");
        await tour.Open<PopupClanChooseAvatar>("btnEmblem");
        await tour.Press("btnChoose");
        await tour.Press("m_ClanName");
        Controls.Type(OwnClan);
        await Later.NextFrame();
        await tour.Press("m_BtnCreate");
        await Arrive(tour, "own clan");
        await Lead(tour);
    }

    static async Task Lead(Tour tour)
    {
        await tour.Open<PopupPlayerClanInfo>("btnClan");
        await tour.Press("m_BtnManageTools");
        await tour.Open<PopupClanJoinRequest>("m_BtnRequestList");
        await tour.Back();
        await tour.Open<PopupClanManagement>("m_BtnManagement");
        await tour.Back();
        await tour.Open<PopupClanRename>("m_BtnRename");
        await tour.Press("BtnClose");
        await tour.Open<PopupClanSettings>("m_BtnClanSettings");
        await tour.Press("btnRetire");
        await AnswerMessages(tour);
        await tour.SettleAtHome();
        tour.Expect(DBHelper.CurrentGameData.ruby >= 0, "rubies left");
    }
}
