/*
 * Loads the clan and shows it, and opens the pages that belong to it. OnCreate hooks up the chat,
 * then OnStart starts InitClan, which learns the clan's id, waits for the server's time, reads the
 * detail and hands it to Show. Show stores the player's role and starts the counts for the two
 * badges, which arrive later on their own. Buttons go through Enter, which opens a page only when
 * the server's time is known. Since answers may come after the scene has closed, many steps look
 * at IsLive first.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The clan's home, for whoever is in a clan. While it stands, the line to the clan's chat is open.</summary>
[Requires(typeof(ClanGifts))]
[Requires(typeof(SaveWatch))]
public sealed partial class SceneClan : MyScene
{
    /// <summary>How the hub hears that the player comes from here.</summary>
    public const string Origin = "guild";

    const float ToastSeconds = 2;

    [Child] Label m_ClanName = null!;
    [Child] Label m_ClanLevel = null!;
    [Child] ProgressBar m_ExpBar = null!;
    [Child] Label txtClanExp = null!;
    [Child] Label txtClanTotalMedal = null!;
    [Child] ClanEmblem m_Emblem = null!;
    [Child] Image m_HallEmblem = null!;
    [Child] Layout m_Lawn = null!;
    [Child] CountBadge m_NoticeBtnClan = null!;
    [Child] CountBadge m_NoticeBtnExpedition = null!;
    [Child] SceneObject m_BattleHolder = null!;
    [Child] SceneObject m_TestPhases = null!;

    /// <summary>
    /// Static because Open sets it before the new scene exists. InitClan uses it up once the clan
    /// is shown.
    /// </summary>
    static bool s_ComesFromBattle;

    /// <summary>
    /// Stays 0 until InitClan has the summary; the pages and the later calls take the clan's id
    /// from here.
    /// </summary>
    int m_ClanID;
    ClanRole m_ClanRole;

    /// <summary>
    /// A new call at every use. When it fails for good the player goes home, as the scene has
    /// nothing to show without its clan.
    /// </summary>
    ServerCall Call => new(this) { Retry = Retry.Ask, Errors = ErrorTexts.Clan, Failed = OnClickBackHome };

    /// <summary>
    /// For background looks, whose callers cope with a null answer themselves by leaving things as
    /// they are or using a default.
    /// </summary>
    ServerCall QuietCall => new(this) { IsQuiet = true };

    /// <param name="fromScene">A battle is left behind the loading screen, and leads back to the expedition that it belongs to.</param>
    public static void Open(string fromScene)
    {
        QLAdUtils.HideBanner();
        s_ComesFromBattle = SceneConfig.IsBattle(fromScene);
        if (s_ComesFromBattle) SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_GUILD);
        else SceneConfig.LoadScene(SceneConfig.SCENE_GUILD, showLoading: true);
    }

    public void OnClickBackHome() => SceneHome.Open(Origin);

    public void OnClickClanButton() => Enter(() => PopupPlayerClanInfo.getInstance().Show(m_ClanID));

    public void OnClickClanShopButton() => Enter(() => PopupClanShop.Open());

    public void OnClickChat() => Enter(() => PopupClanChat.getInstance().Show(m_ClanID, m_ClanName.Text));

    /// <summary>
    /// InitClan also calls this after a battle, so both ways in wait for the server's time and pick
    /// the page by phase.
    /// </summary>
    public void OnClickClanExpedition() => Enter(() => DoEnterClanExpedition().Forget("Entering the expedition"));

    public void OnClickClanExpeditionTestPhase1() => Enter(() => PopupClanExpeditionPrepare.getInstance().Show(m_ClanID, m_ClanRole));

    public void OnClickClanExpeditionTestPhase2() => Enter(() => PopupClanExpeditionNormalBattle.getInstance().Show(m_ClanID));

    public void OnClickClanExpeditionTestPhase3() => Enter(() => PopupClanExpeditionBossBattle.getInstance().Show(m_ClanID));

    /// <summary>Looks again whether the expedition calls, as after a chest was claimed.</summary>
    public void UpdateBattleNotice() => UpdateBattleNotice(canPlayChallenge: true).Forget("Refreshing the expedition's badge");

    protected override void OnCreate()
    {
        FollowChat();
        ApplicationManager.CheckBatteryStatusChange();
        SoundConfig.getInstance().PlayMusicHome();
        MyTimeManager.getInstance().LoadServerTime();
        Get<Canvas>()?.OnBack = OnClickBackHome;
    }

    protected override void OnStart()
    {
        base.OnStart();
        var header = UIHeader.getInstance();
        header.Show();
        header.ShowTitle("GameFeatures/Clan", OnClickBackHome);
        m_TestPhases.SetActive(GameUtils.IsTester());
        ClanIsle.ShowIn(m_BattleHolder);
        Refresh();
        GetClanToken().Forget("Loading the clan coins");
        // Comes after FollowChat in OnCreate, so that the handlers are in place when the
        // connection succeeds.
        Line.Init();
        Line.EnterClanChat();
    }

    protected override void OnEnable()
    {
        // DoEnterClanExpedition posts this message when its tries are used up, so a failure there
        // ends at home as well.
        Messages.Observe(this, NotificationKey.OnClanError, OnClickBackHome);
        Messages.Observe(this, NotificationKey.OnLeaveClan, () => SceneHome.Open(Origin, HomeTarget.Clan));
        // A change of members runs the whole of InitClan again, not just the list, so the role and
        // both badges are renewed too.
        Messages.Observe(this, NotificationKey.OnClanUpdateMember, Refresh);
        Messages.Observe(this, NotificationKey.OnClanRequests, ShowRequests);
    }

    protected override void OnDisable() => Messages.Remove(this);

    protected override void OnDestroy() => LeaveChat();

    void Enter(Action open) => EnterOnTime(open).Forget("Opening a page of the clan");

    /// <summary>
    /// The wait for the clock can outlast the scene, so IsLive is asked after it and not before.
    /// </summary>
    async Task EnterOnTime(Action open)
    {
        if (await ServerClock.IsKnown() && IsLive) open();
    }

    void Refresh() => InitClan().Forget("Loading the clan");

    async Task InitClan()
    {
        if (await Call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { } summary) return;
        // Missing data and a clan_max_member of 0 both count as having no clan. The id is taken
        // from the same match, so it is set only for a clan that passed.
        if (summary.data is not { clan_max_member: > 0, id: var id })
        {
            Leave();
            return;
        }

        m_ClanID = id;
        if (!await ServerClock.IsKnown())
        {
            OnClickBackHome();
            return;
        }
        if (await Call.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(id, answered)) is not { data: { } detail }) return;

        Show(detail);
        if (!s_ComesFromBattle || !IsLive) return;
        // Cleared before the expedition opens; otherwise the next Refresh, as after a change of
        // members, would open it again.
        s_ComesFromBattle = false;
        OnClickClanExpedition();
    }

    void Leave()
    {
        // The manager forgets the clan before the way home, so that the home scene does not start
        // from the old one.
        ClanManager.getInstance().ForgetClan();
        PopupMessage.Show(Texts.Of("Clan/player_not_in_clan"));
        OnClickBackHome();
    }

    void Show(GetClanDetailData detail)
    {
        // A detail without a clan, or one in which the player's own role is not found, is treated
        // as no longer being a member.
        if (detail.clan is not { } clan || ClanRoles.OwnRole(detail) is not { } role)
        {
            Leave();
            return;
        }

        m_ClanRole = role;
        m_ClanName.Text = Markup.Neutral(clan.clan_name);
        m_ClanLevel.SetNumber(clan.clan_level);
        // The sum comes as text; null or empty is shown as 0.
        txtClanTotalMedal.Text = clan.total_medal_clan_sum is { Length: > 0 } medals ? medals : "0";
        m_Emblem.Show(clan);
        // Must follow m_Emblem.Show, which is given the new clan, as the hall borrows the icon
        // from it.
        m_HallEmblem.Picture = m_Emblem.Icon;
        ClanGrowth.Show(clan, m_ExpBar, txtClanExp);
        ShowMembers(detail.clanMembers);
        UpdateRequestNotice(detail).Forget("Counting the requests to join");
        UpdateBattleNotice(clan.can_play_challenge > 0).Forget("Refreshing the expedition's badge");
    }

    // The page of the phase that the clan is in.
    async Task DoEnterClanExpedition()
    {
        var call = new ServerCall(this)
        {
            Retry = Retry.Ask,
            Errors = ErrorTexts.Clan,
            UsedUp = () => Messages.Post(NotificationKey.OnClanError, this),
        };
        if (await call.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(m_ClanID, answered)) is not { } detail) return;
        // Stops only a clan that is known and may not play. With a missing clan or an id of 0 the
        // code goes on, skips the second request and ends in the switch's default message.
        if (detail.data?.clan is { id: > 0, can_play_challenge: <= 0 })
        {
            Toast.Show(Texts.Of("Clan/cannot_play_battle"), ToastSeconds);
            return;
        }

        var answer = detail.data?.clan is { id: > 0 }
            ? await call.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered))
            : new ClanChallengeModeResponse();
        if (answer is null) return;

        // Phase 0 stands for an answer without a valid clan. It falls to the default along with
        // any phase other than 1, 2 or 3.
        switch (answer.data is { clan_id: > 0 } clan ? clan.phase : 0)
        {
            case 1: OnClickClanExpeditionTestPhase1(); break;
            case 2: OnClickClanExpeditionTestPhase2(); break;
            case 3: OnClickClanExpeditionTestPhase3(); break;
            default: PopupMessage.Show(Texts.Of("Clan/clan_challenge_not_available")); break;
        }
    }

    // The strongest three stand before the hall.
    void ShowMembers(List<ClanMember> members) => m_Lawn.SetItems(
        members.OrderByDescending(member => member.level).Take(3).ToList(), (ClanLawnHero hero, ClanMember member) => hero.Show(member));

    async Task UpdateRequestNotice(GetClanDetailData detail)
    {
        var known = ClanManager.getInstance();
        // Awaited first, because ShowRequests reads the count from the manager and not from the
        // detail.
        await known.Take(detail);
        if (IsLive) ShowRequests();
    }

    void ShowRequests() => m_NoticeBtnClan.SetCount(ClanManager.getInstance().m_ClanRequestCount);

    async Task UpdateBattleNotice(bool canPlayChallenge)
    {
        // A clan that cannot play costs no request: its notice is 0, which also puts out a badge
        // lit earlier.
        int notice = canPlayChallenge ? await FindBattleNotice() : 0;
        if (!IsLive) return;

        ClanManager.getInstance().m_ClanBattleNotice = notice;
        m_NoticeBtnExpedition.SetCalling(notice > 0);
    }

    // A member without a record of his own has yet to begin.
    async Task<int> FindBattleNotice()
    {
        // Held in a local so that both requests ask about the same clan, even if InitClan sets
        // m_ClanID between them.
        int id = m_ClanID;
        var clan = await QuietCall.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(id, answered));
        if (clan?.data is not { } standing) return 0;

        var own = await QuietCall.Send<PlayerClanChallengeModeResponse>(answered => APIHelper.GetCurrentPlayerClanChallengeMode(id, answered));
        // Without a record, stage 1 stands in for the player's own standing. A null from
        // ExpeditionNotice becomes 0, so the badge stays quiet.
        return ExpeditionNotice.Of(standing, own?.data ?? new PlayerClanChallengeModeData { stage = 1 }) ?? 0;
    }

    async Task GetClanToken()
    {
        var call = new ServerCall(this) { Retry = Retry.AtOnce, IsQuiet = true };
        var answer = await call.Send<PlayerClanResponse>(APIHelper.GetPlayerClanTokenData);
        // A failed call shows 0 coins. The header is reached through instance, so nothing happens
        // if there is none.
        if (IsLive) UIHeader.instance?.UpdateClanTokenText(answer?.data?.clan_token ?? 0);
    }

    /// <summary>
    /// A static outlives the scene, so a flag that was never used up has to be cleared here.
    /// </summary>
    [OnReset]
    static void Reset() => s_ComesFromBattle = false;
}
