using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>A purse of clan coins, which only the server keeps. The player belongs to no clan.</summary>
public sealed class ClanShare : ReachShare
{
    const int CoinsOfAWorld = 50;

    public override async Task Finish(Reach reach)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Clan)) return;

        string coins = Json.Write(new { type = "clan_token", clan_token = CoinsOfAWorld * reach.World });
        await APIService.Awaited<PlayerClanResponse>(answered => APIHelper.UpdatePlayerClanTokenData(coins, answered));
    }
}
