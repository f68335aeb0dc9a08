using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

// What the player hears of his clan, and of those that he has asked to let him in.
public sealed partial class ClanManager
{
    /// <summary>What the player has yet to hear at home: that his clan has gone on without him, or how one has answered him.</summary>
    readonly Queue<(string Player, string Words)> m_News = [];

    /// <summary>The player who has yet to hear that he leads his clan now.</summary>
    string? m_NewLeader;

    static Dictionary<int, string> Asked => DBHelper.State.clan_data?.asked_clans ?? [];

    /// <summary>Whether the player has asked a clan to let him in, and heard nothing yet.</summary>
    public static bool HasAsked(int clan) => Asked.ContainsKey(clan);

    /// <summary>Notes that he has, so that he hears the answer, and none to an earlier request.</summary>
    public static void NoteAsked(ClanData clan)
    {
        getInstance().m_News.Clear();
        (DBHelper.State.clan_data ??= new PlayerClanData()).asked_clans[clan.id] = clan.clan_name;
        DBHelper.SaveGameData();
    }

    /// <summary>Hears whatever answer there is by now, and tells whether the player is still free to found or join a clan.</summary>
    public async Task<bool> HearAnswers()
    {
        if (Asked.Count == 0) return true;

        using var wait = PopupLoading.BeginWait();
        await LoadClan();
        return !IsKnownMember;
    }

    /// <summary>Tells a player without a clan that his leader has removed him; null where the server does not say so.</summary>
    public static string? WhyOut(CheckClanInfoResponse summary) =>
        summary.removed_from is { Length: > 0 } clan ? Texts.Of("Clan/was_removed", Markup.Neutral(clan)) : null;

    /// <summary>For a player who stands in his clan, and need not hear how he came in.</summary>
    public void NoteVisit()
    {
        IsLetIn = false;
        m_News.Clear();
    }

    /// <summary>Tells a player whom his clan has been handed to, and answers whether it did.</summary>
    public bool TellOfLeading()
    {
        if (m_NewLeader is null || m_NewLeader != DBHelper.GetPlayerId() || m_JoinedClan == 0) return false;

        m_NewLeader = null;
        PopupMessage.Show(Texts.Of("Clan/now_leader"), Texts.Of("Common/notice"));
        return true;
    }

    /// <summary>Shows the next news, and answers whether there was any.</summary>
    public bool TellNews()
    {
        if (TellOfLeading()) return true;

        while (m_News.TryDequeue(out var news))
        {
            // The game may have started again for another account.
            if (news.Player != DBHelper.GetPlayerId()) continue;

            PopupMessage.Show(news.Words, Texts.Of("Common/notice"));
            return true;
        }
        return false;
    }

    void AddNews(string words) => m_News.Enqueue((DBHelper.GetPlayerId(), words));

    // Else a member would learn only from the chat what his leader has made of him.
    void TellOfRole()
    {
        if (DBHelper.State.clan_data is not { is_joined_clan: > 0, clan_role: var known } || known == (int)m_ClanRole) return;

        m_NewLeader = m_ClanRole == ClanRole.Leader ? DBHelper.GetPlayerId() : null;
        if (m_ClanRole == ClanRole.SubLeader && known == (int)ClanRole.Member) Toast.Show(Texts.Of("Clan/now_deputy"));
    }

    static void ForgetAsked()
    {
        if (Asked.Count == 0) return;

        Asked.Clear();
        DBHelper.SaveGameData();
    }

    void HearRefusals(IEnumerable<int> clans)
    {
        bool isNew = false;
        foreach (int clan in clans)
        {
            if (!Asked.Remove(clan, out string? name)) continue;

            AddNews(Texts.Of("Clan/is_refused", Markup.Neutral(name)));
            isNew = true;
        }
        if (!isNew) return;

        DBHelper.SaveGameData();
        Messages.Post(NotificationKey.OnClanRequests);
        SceneHome.instance?.CheckGameFeaturesStatus();
    }

    // Whoever stands in his clan sees that he is in.
    void TellOfAdmission(ClanData? clan)
    {
        if (Scenes.Current == SceneConfig.SCENE_GUILD) return;

        IsLetIn = true;
        AddNews(Texts.Of("Clan/let_in", Markup.Neutral(clan?.clan_name)));
        Messages.Post(NotificationKey.OnJoinClanSuccessful, this);
        SceneHome.instance?.CheckGameFeaturesStatus();
    }
}
