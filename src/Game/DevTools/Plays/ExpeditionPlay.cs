using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>A battle of a clan's expedition, begun by the button of its page. What the server made of it stands in the last line.</summary>
public abstract class ExpeditionPlay : BattlePlay
{
    const float LongestWait = 30;

    int m_ClanID;

    protected override int? UsualReach => ClanBattle.UsualReach;

    /// <summary>The days on which it can be fought, and the expedition's phase on them.</summary>
    protected abstract (int Phase, string Days) When { get; }

    /// <summary>Joins a clan, for a player without one, and answers its number.</summary>
    protected abstract Task<int> Join();

    /// <summary>Brings the player as far as the command line says.</summary>
    protected virtual Task Advance(int clanID) => Task.CompletedTask;

    protected abstract void ShowPage(int clanID);

    protected sealed override async Task Launch()
    {
        await OpenHome();
        var (_, _, own) = await APIService.Awaited<CheckClanInfoResponse>(APIHelper.CheckClanInfo);
        m_ClanID = own?.data is { clan_max_member: > 0, id: var known } ? known : await Join();
        var (_, _, clan) = await APIService.Awaited<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered));
        if (clan?.data?.phase != When.Phase) throw new UsageException($"This is fought from {When.Days}: name such a day with --date");

        await Ask<PlayerClanChallengeModeResponse>(new { difficulty = 1, clan_id = m_ClanID }, APIHelper.CreatePlayerClanChallengeMode);
        await Advance(m_ClanID);
        SceneClan.Open(SceneConfig.SCENE_HOME);
        await Later.Until(() => Scenes.Current == SceneConfig.SCENE_GUILD && !Scenes.IsChanging).Within(LongestWait);
        ShowPage(m_ClanID);
        await Later.Until(() => Tour.ReachableButtons().FirstOrDefault(button => button.Object.Name is "btnFight" or "m_BtnPlayFree") is { } fight
            && Controls.Click(fight)).Within(LongestWait);
    }

    protected sealed override async Task ReportOutcome(LastLine line)
    {
        var (_, _, own) = await APIService.Awaited<PlayerClanChallengeModeResponse>(
            answered => APIHelper.GetCurrentPlayerClanChallengeMode(m_ClanID, answered));
        var (_, _, clan) = await APIService.Awaited<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered));
        line["stage"] = own?.data?.stage ?? 0;
        line["medals"] = own?.data?.total_medal ?? 0;
        line["clan_medals"] = clan?.data?.total_medal ?? 0;
    }

    /// <exception cref="InvalidOperationException">The server refuses.</exception>
    protected static async Task<T> Ask<T>(object body, Action<string, Answered<T>> request) where T : BaseResponse
    {
        var (ok, code, answer) = await APIService.Awaited<T>(answered => request(Json.Write(body), answered));
        return ok && answer is not null ? answer : throw new InvalidOperationException($"The server refuses with code {code}");
    }
}
