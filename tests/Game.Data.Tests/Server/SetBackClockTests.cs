/*
 * Fills a server with twenty days of activity, sets Now back and requires every listed page to
 * answer with status 200. The same server and token are used before and after the jump, so records
 * made earlier carry times later than the requests that read them. Only the HTTP status is
 * checked, not the error code or the content.
 */
namespace Gildrun.Tests;

/// <summary>A machine whose battery is empty starts years ago. What is stored then lies in the future.</summary>
public sealed class SetBackClockTests : ServerTest
{
    [Theory]
    [InlineData(30)]
    [InlineData(400)]
    [InlineData(9000)]
    public void EveryPageStillOpens(int days)
    {
        string ann = Register("ann");
        Code("/v2/game_data/update_game_data", ann, new { level = 60, total_power = 5000 });
        int clan = (int)Data("/clan/admin-create-clan", ann, ClanFounding.Of("Home"))["clan"]!["id"]!;
        // Two pages are asked for on each of twenty days, so the stored history is spread over
        // time. Afterwards Now is 20 days past the registration, and going back 30 lands ten days
        // before it.
        for (int day = 0; day < 20; day++, Now = Now.AddDays(1)) Assert.All(["/clan/check-clan-info", "/friend/list"], path => Data(path, ann));
        Code("/clan/create-player-clan-challenge-mode", ann, new { clan_id = clan });
        Code("/endless-mode/create-endless-mode-match", ann, new { floor = 9, time_play = 60 });

        Now = Now.AddDays(-days);
        string[] paths =
        [
            "/auth/login_device", "/v2/info", "/v2/number-of-referred-success", "/server-config/update_version", "/server-config/request_version",
            "/clan/check-clan-info", $"/clan/get-detail-clan?clanId={clan}", "/clan/search?clan_name=&request_type=0",
            "/clan/get-detail-member-info?playerUid=ann", "/clan/current-season", $"/clan/current-clan-challenge-season?clan_id={clan}",
            $"/clan/current-player-clan-challenge-season?clan_id={clan}", $"/clan/list-players-challenge-mode?clan_id={clan}",
            $"/clan/current-player-challenge-ranking?clan_id={clan}", "/clan/current-clan-challenge-ranking?difficulty=1",
            "/friend/list", "/friend/list-request", "/friend/search?text=", "/friend/list-gift", "/friend/list-gift-sending",
            "/pvp/current-season", "/pvp/get-last-season", "/pvp/current-ranking", "/pvp/lastest-ranking", "/pvp/check-latest-ranking",
            "/pvp/get-list-competitor", "/pvp/get-random", "/pvp/match-history",
            "/endless-mode/current-season", "/endless-mode/detail", "/endless-mode/current-ranking", "/endless-mode/most-recent-ranking",
            "/ranking-event/ranking-mini-event?type=whackamole",
        ];
        // The path is compared along with the status so that a failure names the page. The null
        // body makes each of these a GET.
        Assert.All(paths, path => Assert.Equal((path, 200), (path, Send(path, ann, null).Status)));
        // Mail is asked for with a body, which makes it a POST, so it stands outside the list.
        Assert.Equal(200, Send("/mail/get_mail", ann, "{}").Status);
    }
}
