using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>Some friends, made two days ago, so that their stamina and other players' requests have come since.</summary>
public sealed class FriendShare : ReachShare
{
    const int Friends = 7, LargestPage = 20;

    static readonly TimeSpan s_Ago = TimeSpan.FromDays(2), s_UntilTheyAnswer = TimeSpan.FromMinutes(5);

    public override async Task Finish(Reach reach)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Friends)) return;

        await Reach.TellProgress();
        await As(s_Ago, async () =>
        {
            var (_, _, found) = await APIService.Awaited<SearchFriendResponse>(answered => APIHelper.SearchFriend("", LargestPage, 1, answered));
            foreach (var player in found?.data?.friends.Take(Friends) ?? [])
            {
                string request = Json.Write(new { player.friend_uid });
                await APIService.Awaited<AddFriendResponse>(answered => APIHelper.AddFriend(request, answered));
            }
        });
        await As(s_Ago - s_UntilTheyAnswer, () => APIService.Awaited<GetListFriendResponse>(APIHelper.GetListFriend));
    }

    /// <summary>Has the server take what the friends' screens ask for as asked some time ago.</summary>
    static async Task As(TimeSpan ago, Func<Task> ask)
    {
        var usual = Http.Handler;
        Http.Handler = request => usual(request.Url.Contains("/friend/") ? request with { Time = request.Time - ago } : request);
        try
        {
            await ask();
        }
        finally
        {
            Http.Handler = usual;
        }
    }
}
