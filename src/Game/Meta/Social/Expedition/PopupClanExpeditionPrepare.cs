/*
 * Loads the clan's record of the expedition, creating it at the easiest difficulty if there is
 * none, and shows its difficulty on three toggles. InitPopup and a player's press both end in
 * ShowChoice, which sets toggles, headers and reward together. The flag m_RunAPI tells the two
 * apart: only while it is true does Choose send a change to the server.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Lets the leader or a deputy choose how hard the expedition gets. Members see what it may pay.</summary>
public sealed class PopupClanExpeditionPrepare : ExpeditionPopup<PopupClanExpeditionPrepare>
{
    [Child] Label m_Words = null!;
    [Child] Toggle m_BeginnerToggle = null!;
    [Child] Toggle m_NoviceToggle = null!;
    [Child] Toggle m_EliteToggle = null!;
    [Child] SceneObject m_HeaderNonElite = null!;
    [Child] SceneObject m_HeaderElite = null!;
    [Child] SceneObject m_Refusal = null!;
    [Child] Layout m_RewardContainer = null!;

    ClanRole m_ClanRole;

    /// <summary>The player chooses. While the popup sets its own toggles, their group tells of changes too.</summary>
    bool m_RunAPI;

    /// <summary>
    /// The role must be stored first, as the parameterless Show reads it to decide who may choose.
    /// </summary>
    public void Show(int clanID, ClanRole clanRole)
    {
        m_ClanRole = clanRole;
        Show(clanID);
    }

    public override void Show()
    {
        base.Show();
        // Until the record has loaded, a toggle that changes must not send a difficulty.
        // ShowChoice turns the flag on.
        m_RunAPI = false;
        ClanIsle.ShowIn(m_HeaderElite);
        bool chooses = m_ClanRole != ClanRole.Member;
        m_Words.Term = chooses ? "Clan/expedition_desc" : "Clan/expedition_desc_member";
        foreach (var toggle in new[] { m_BeginnerToggle, m_NoviceToggle, m_EliteToggle }) toggle.Interactable = chooses;
        m_Refusal.SetActive(!chooses);
        InitPopup().Forget("Loading the expedition's difficulty");
    }

    public void OnToggleBeginner(bool isOn) => Choose(isOn, ClanDifficulty.Easy);

    public void OnToggleNovice(bool isOn) => Choose(isOn, ClanDifficulty.Normal);

    public void OnToggleElite(bool isOn) => Choose(isOn, ClanDifficulty.Hard);

    /// <summary>A member has pressed where only others may choose.</summary>
    public void OnClickRefused() => Toast.Show(Texts.Of("Clan/expedition_only_leader"));

    /// <summary>Begins the clan's record of the season.</summary>
    internal static Task<ClanChallengeModeResponse?> CreateChallengeBattleMode(ServerCall call)
    {
        string easiest = Json.Write(new { difficulty = (int)ClanDifficulty.Easy });
        return call.Send<ClanChallengeModeResponse>(answered => APIHelper.AdminCreateClanChallengeMode(easiest, answered));
    }

    async Task InitPopup()
    {
        if (await Reading.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered)) is not { } known)
            return;

        // An id of 0 or less counts as no record, just like missing data.
        var answer = known.data is { id: > 0 } ? known : await CreateChallengeBattleMode(Reading);
        if (answer is null) return;

        // Requests that failed have already returned above. Here an answer came, but it may still
        // lack a record even after one was to be created.
        if (answer.data is { id: > 0 } record) ShowChoice((ClanDifficulty)record.difficulty);
        else GiveUp(tells: true);
    }

    void ShowChoice(ClanDifficulty difficulty)
    {
        m_RunAPI = false;
        m_NoviceToggle.SetSilently(difficulty == ClanDifficulty.Normal);
        m_EliteToggle.SetSilently(difficulty == ClanDifficulty.Hard);
        // This must come after the other two, as it reads them: any difficulty other than Normal
        // or Hard falls to the beginner toggle.
        m_BeginnerToggle.SetSilently(!m_NoviceToggle.IsOn && !m_EliteToggle.IsOn);
        m_HeaderElite.SetActive(m_EliteToggle.IsOn);
        m_HeaderNonElite.SetActive(!m_EliteToggle.IsOn);
        m_RunAPI = true;
        SetReward(difficulty);
    }

    // The reward of the first place tells the difficulties apart.
    void SetReward(ClanDifficulty difficulty)
    {
        // Falls back to Easy as the toggles do, so the reward matches the toggle that is on.
        int known = difficulty is ClanDifficulty.Normal or ClanDifficulty.Hard ? (int)difficulty : (int)ClanDifficulty.Easy;
        var row = DBHelper.GetDBClanRankingReward(known, 1, 1);
        var rewards = row is null ? [] : ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards).GetListItemRewardData();
        m_RewardContainer.SetActive(row is not null);
        m_RewardContainer.SetItems(rewards, (ItemReward cell, ItemRewardData reward) => cell.SetData(reward));
    }

    void Choose(bool isOn, ClanDifficulty difficulty)
    {
        // A switch from beginner to elite makes two changes, one off and one on, and only the one
        // that turns on may send.
        if (!isOn || !m_RunAPI) return;

        // The choice shows at once, without waiting for the server's answer.
        ShowChoice(difficulty);
        UpdateClanChallengeMode(difficulty).Forget("Choosing a difficulty");
    }

    Task UpdateClanChallengeMode(ClanDifficulty difficulty)
    {
        string request = Json.Write(new { difficulty = (int)difficulty, clan_id = m_ClanID });
        return Changing.Send<ClanChallengeModeResponse>(answered => APIHelper.AdminUpdateClanChallengeMode(request, answered));
    }
}
