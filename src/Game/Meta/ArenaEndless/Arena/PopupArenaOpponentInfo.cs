using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A close look at a rival: his hero, his numbers, and what he wears.</summary>
public sealed class PopupArenaOpponentInfo : SingletonPopup<PopupArenaOpponentInfo>
{
    const int Equipment = 0;

    [Child] Label m_TextMemberName = null!;
    [Child] Label m_TextMemberID = null!;
    [Child] Avatar m_Avatar = null!;
    [Child] HeroPreview m_Preview = null!;
    [Child] SceneObject m_Numbers = null!;
    [Child] SceneObject m_NoHero = null!;
    [Child] Label txtDmg = null!;
    [Child] Label txtHp = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] EquipmentShowcaseUI2 m_EquipmentShowcase = null!;
    [Child] Button m_AddFriendBtn = null!;
    [Child] SceneObject m_UnfriendBtn = null!;

    ArenaCompetitorData opponentInfo = new();

    public void Show(ArenaCompetitorData rival)
    {
        opponentInfo = rival;
        Show();
        m_TextMemberName.Text = Texts.PlayerName(rival.username);
        m_TextMemberID.Text = UIUserInfo.IdText(rival.game_id);
        m_Avatar.LoadAvatar(rival.avatar);
        m_Tabs.OnClickTab(Equipment);
        ShowLoadout();
        m_AddFriendBtn.Hide();
        m_UnfriendBtn.Hide();
        LookAtFriendship();
    }

    public void OnClickAddFriendBtn() => DoAddFriend().Forget("Asking a rival to be a friend");

    public void OnClickUnfriend() => DoUnfriend().Forget("Ending a friendship");

    public void OnFriendError() => Hide();

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnFriendError, OnFriendError);
        Messages.Observe(this, NotificationKey.OnFriendUpdate, LookAtFriendship);
    }

    protected override void OnDisable() => Messages.Remove(this);

    void LookAtFriendship() => ShowFriendship().Forget("Asking whether a rival is a friend");

    /// <summary>As he would stand in a match. Of one without a hero, nothing of the last rival stays.</summary>
    void ShowLoadout()
    {
        var hero = RivalTeam.HeroOf(opponentInfo);
        bool isKnown = hero is not null;
        m_Preview.SetActive(isKnown);
        m_Numbers.SetActive(isKnown);
        m_NoHero.SetActive(!isKnown);
        m_EquipmentShowcase.LoadEquipmentData(isKnown ? GameUtils.GetListEquipmentFromEquipString(opponentInfo.weapons) : null);
        m_EquipmentShowcase.LoadAlchemyData(isKnown ? GameUtils.GetListAlchemyStoneFromEquipString(opponentInfo.alchemys) : null);
        m_EquipmentShowcase.LoadPetData(hero is null ? null : [.. RivalTeam.PetsOf(opponentInfo, hero)]);
        if (hero is null) return;

        txtDmg.Text = $"{MathF.Floor(hero.m_Dmg)}";
        txtHp.Text = $"{MathF.Floor(hero.m_HP)}";
        m_Preview.SetHero(hero);
    }

    async Task ShowFriendship()
    {
        string uid = opponentInfo.competitor_uid;
        if (uid == DBHelper.GetPlayerId() || !GameFeaturesUtils.IsUnlockedFeature(GameFeature.Friends)) return;

        var call = new ServerCall(this) { IsQuiet = true };
        var answer = await call.Send<GetFriendDetailResponse>(answered => APIHelper.GetFriendDetail(uid, answered));
        if (answer?.data is not { } profile || opponentInfo.competitor_uid != uid) return;

        Friendship.Offer(m_AddFriendBtn, profile.friend);
        m_UnfriendBtn.SetActive(Friendship.AreFriends(profile.friend));
    }

    async Task DoAddFriend()
    {
        if (await FriendCalls.AddFriend(this, opponentInfo.competitor_uid, m_TextMemberName.Text)) m_AddFriendBtn.Hide();
    }

    async Task DoUnfriend()
    {
        if (await FriendCalls.RemoveFriend(this, opponentInfo.competitor_uid, m_TextMemberName.Text)) Hide();
    }
}
