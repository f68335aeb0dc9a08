namespace Gildrun.Meta.Social;

/// <summary>
/// Tells a player who stays at home, or in his clan's, that somebody wants to be his friend or to join his clan, or has answered his own
/// wish to join one: within half a minute.
/// </summary>
public sealed class RequestWatch : Component
{
    const float AskEvery = 25;

    protected override void OnEnable() => Run(IWatch());

    static IEnumerator<Wait> IWatch()
    {
        var friends = FriendManager.getInstance();
        var clan = ClanManager.getInstance();
        while (true)
        {
            yield return Wait.RealSeconds(AskEvery);
            friends.UpdateRequests();
            clan.UpdateRequests();
        }
    }
}
