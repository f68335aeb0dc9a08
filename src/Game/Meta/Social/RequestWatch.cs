using Gildrun.Meta.Home;

namespace Gildrun.Meta.Social;

/// <summary>
/// Tells a player who stays at home, or in his clan's, within half a minute of a letter, and that somebody wants to be his friend or to join
/// his clan.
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
            SceneHome.CheckMail();
            friends.UpdateRequests();
            clan.UpdateRequests();
        }
    }
}
