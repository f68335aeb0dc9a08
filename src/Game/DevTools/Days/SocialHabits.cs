/*
 * Plays the part of the day that involves other players: friends, clan, arena, account and
 * invitation. Each habit checks first whether there is anything to do, then walks from popup to
 * popup, and most steps depend on the one before having opened its page. ClanHabit remembers the
 * date so that it goes once a day, while ArenaHabit is bounded by its tickets. The fights of both
 * are counted until Report writes and clears them.
 */
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Startup;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Exchanges stamina with his friends, accepts who asks, and asks somebody every day until he has some.</summary>
public sealed class FriendsHabit : DailyHabit
{
    const int Enough = 8;

    public override VisitPart Part => VisitPart.Collect;

    /// <summary>
    /// Counts rows in the scene, not in the save, so the friend list has to be open when this is
    /// read.
    /// </summary>
    static int Friends => SceneObject.FindAll<FriendListItem>().Count(row => row is { IsLive: true, currentState: FriendListItemState.Friend });

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Enter<PopupFriendList>(GameFeature.Friends)) return;

        await player.TryPress<PopupFriendList>(
            control => control is Button { Object.Name: "m_BtnClaimAndSendAll", Interactable: true, Look: not "off" });
        bool isAsked = DBHelper.State.friend_have_request > 0;
        // The && binds before the ||. With 8 friends and no request he stops here; with 8 friends
        // and a request, or with only 3 friends, he goes on to the next popup.
        if (Friends >= Enough && !isAsked || !await player.GoOn<PopupFriendList, PopupAddFriend>("m_AddFriendBtn")) return;

        if (Friends < Enough) await player.TryPress<PopupAddFriend>("btnAddFriend");
        // The requests are on their own tab, so accepting depends on that tab having been pressed.
        if (isAsked && await player.TryPress<PopupAddFriend>("tabRequest")) await player.TryPress<PopupAddFriend>("btnAcceptAll");
    }
}

/// <summary>Joins a clan, greets it, takes gear that others give, buys, contributes now and then, and goes on its expedition once a day.</summary>
public sealed class ClanHabit : DailyHabit
{
    const int Gift = 100;

    /// <summary>
    /// The date of the last trip. Its default lies far in the past, so the first visit goes ahead.
    /// </summary>
    DateTime m_Day;
    int m_Fights;

    public override VisitPart Part => VisitPart.Play;

    static bool IsThere => Scenes.Current == SceneConfig.SCENE_GUILD && !Scenes.IsChanging;

    public override async Task Do(DailyPlayer player)
    {
        if (m_Day == Clock.Now.Date || HomeDoors.Of(GameFeature.Clan) is not { IsReady: true } door) return;

        // Set before the trip begins, so a trip that is broken off is not tried again on the same
        // date.
        m_Day = Clock.Now.Date;
        var tour = player.Tour;
        await tour.Press(door.Name);
        // The door leads either to the popup for somebody without a clan or straight into the
        // clan's scene, and the wait accepts both.
        await tour.LetBotPlay("the clan", () => PopupNewClanAction.IsOpen || IsThere);
        // Kept in a variable because the popup is gone by the time the greeting is due.
        bool isNew = PopupNewClanAction.IsOpen;
        if (isNew) await Join(player);
        // The steps that follow press buttons of the scene itself, so the dialogs must have closed
        // as well.
        await tour.LetBotPlay("the clan's home", () => IsThere && Canvas.TopDialog is null);
        if (isNew) await Greet(player);
        await TakeGift(player);
        await SpendFor(player);
        bool isStage = await player.GoOn<SceneClan, PopupClanExpeditionNormalBattle>("btnExpedition");
        if (isStage && await player.Fight<PopupClanExpeditionNormalBattle>(control => control.Object.Name == "btnFight")) m_Fights++;
        // The boss has a popup of its own. A normal fight and a boss fight can both count in one
        // trip, which makes 2 for the day.
        if (!Tour.Shows<PopupClanExpeditionBossBattle>()) return;

        if (await player.Fight<PopupClanExpeditionBossBattle>(control => control.Object.Name == "m_BtnPlayFree")) m_Fights++;
    }

    public override void Report(LastLine day)
    {
        day["expedition"] = m_Fights;
        m_Fights = 0;
    }

    static async Task Join(DailyPlayer player)
    {
        await player.Tour.Open<PopupJoinClan>("btnJoin");
        await player.Tour.Open<PopupClanJoinInfo>("btnGoTo");
        await player.Tour.Press("btnJoin");
    }

    static async Task Greet(DailyPlayer player)
    {
        await player.Tour.Open<PopupClanChat>("btnChat");
        Controls.Type("Hello, everybody!");
        // Gives the chat a frame to take in the typed text before it is sent.
        await Later.NextFrame();
        await player.Tour.Press("btnSend");
        await player.Tour.Back();
    }

    static async Task TakeGift(DailyPlayer player)
    {
        await player.Tour.Open<PopupClanChat>("btnChat");
        await player.Tour.Press("btnGifts");
        await player.Tour.Open<PopupClanReceiveGift>("btnTakeGift");
        // The gift is confirmed only if an item could be picked.
        if (await player.TryPress<PopupClanReceiveGift>(cell => cell.Object.GetInParent<ItemSelectWrapper>() is not null))
            await player.TryPress<PopupClanReceiveGift>("btnGift");
        await player.Tour.Back();
        await player.Tour.Back();
    }

    static async Task SpendFor(DailyPlayer player)
    {
        if (await player.GoOn<SceneClan, PopupClanShop>("btnClanShop"))
        {
            await player.PressAll<PopupClanShop>(Costing(RewardType.clan_token));
            await player.Tour.Back();
        }
        // Contributes on Mondays only, and with at least 100 rubies in hand. As Do runs its course
        // once per date, that is at most once a week.
        if (DBHelper.CurrentGameData.ruby < Gift || Clock.Now.DayOfWeek != DayOfWeek.Monday) return;

        await player.Tour.Open<PopupPlayerClanInfo>("btnClan");
        await player.Tour.Open<PopupClanContribute>("btnContribute");
        await player.TryPress<PopupClanContribute>("m_BtnBuy");
        // One step back for each of the two popups opened above, contribution and clan page.
        for (int page = 0; page < 2; page++) await player.Tour.Back();
    }
}

/// <summary>Uses up the arena's tickets once a day, and spends its coins.</summary>
public sealed class ArenaHabit : DailyHabit
{
    int m_Fights;

    public override VisitPart Part => VisitPart.Play;

    public override async Task Do(DailyPlayer player)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena) || !await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent)) return;
        if (!await player.GoOn<PopupDailyEvent, PopupArenaRanking>("btnEnterArena")) return;

        // The shop comes first and is left again, because the way to the matches starts from the
        // ranking too.
        if (await player.GoOn<PopupArenaRanking, PopupArenaShop>("btnShop"))
        {
            await player.PressAll<PopupArenaShop>(Costing(RewardType.arena_token));
            await player.Tour.Back();
        }
        // Without a ticket the matching popup is not opened at all.
        if (ArenaTicketUtils.Held < 1 || !await player.GoOn<PopupArenaRanking, PopupArenaMatching>("btnEnter")) return;

        while (ArenaTicketUtils.Held > 0 && await player.Fight<PopupArenaMatching>(control => control.Object.Name == "m_BtnFight")) m_Fights++;
    }

    public override void Report(LastLine day)
    {
        day["arena"] = m_Fights;
        m_Fights = 0;
    }
}

/// <summary>Makes an account of his guest when he has something to lose, and keeps its recovery code.</summary>
public sealed class AccountHabit : DailyHabit
{
    const int WorthKeeping = 8;

    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        // From level 8 on a guest's progress is worth an account; once he is signed in, this habit
        // does nothing more.
        if (AccountEntry.IsSignedIn || DBHelper.CurrentGameData.level < WorthKeeping) return;

        var tour = player.Tour;
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupLoginSelect>("m_BtnLogin");
        await SignInForm.Fill(tour, "btnNew", "Juniper", AccountTour.Password);
        // The recovery code must have appeared before he confirms that he has kept it.
        await tour.Reach("recovery code", () => SignInForm.RecoveryCode != "");
        await tour.Press("btnCodeKept");
    }
}

/// <summary>Enters the code that a friend has given him, once.</summary>
public sealed class InvitationHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (DBHelper.GetPlayer()?.referral_by != "" || !await player.Enter<PopupReferFriend>(GameFeature.InviteFriend)) return;
        if (!await player.GoOn<PopupReferFriend, PopupEnterReferralCode>("m_BtnEnterReferralCode")) return;

        // No field is named here, so the popup for the code has to be open already, which the GoOn
        // above makes sure of.
        Controls.Type(FriendsTour.OpenCode);

        // The popup grows by the button.
        await Later.RealSeconds(0.5f);
        await player.Tour.Press("m_BtnRedeem");
    }
}
